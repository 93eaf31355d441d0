namespace Faceoff.GameCore.Multiplayer;

/// <summary>The phases of the local player's <see cref="Stay"/> in a room.</summary>
internal enum StayPhase
{
    /// <summary>In the menus, or at a tutorial's table, which needs no room.</summary>
    Away,

    /// <summary>Looking for a room of the chosen table, or asking for the kept place in a tournament.</summary>
    Looking,

    /// <summary>In a new room, until everybody there has a hero.</summary>
    Gathering,

    /// <summary>Late join: waiting for a seat, which is free for the next hand at the earliest.</summary>
    WaitingForSeat,

    /// <summary>After a reconnect: in the tournament's room again, before this client has set up the table.</summary>
    ComingBack,

    /// <summary>After a reconnect: at the table again, but without the current table state yet.</summary>
    CatchingUp,

    Playing,

    /// <summary>Leaving, because the player, or the game on his or her behalf, has asked for it.</summary>
    Leaving,

    /// <summary>Disconnected from the room: the table is about to be removed.</summary>
    Lost,
}
