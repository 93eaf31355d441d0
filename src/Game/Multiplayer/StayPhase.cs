namespace Faceoff.GameCore.Multiplayer;

/// <summary>How far a <see cref="Stay"/> has got.</summary>
internal enum StayPhase
{
    /// <summary>In the menus, or at the table of a lesson, which needs no room.</summary>
    Away,

    /// <summary>On the way: looks for a room of the chosen table, or asks for the old place in one.</summary>
    Looking,

    /// <summary>In a new room, until everybody there has a hero.</summary>
    Gathering,

    /// <summary>Late join: the others play, and there is no seat before their next hand.</summary>
    WaitingForSeat,

    /// <summary>Reconnect: back in the room of a tournament, and without its table yet.</summary>
    ComingBack,

    /// <summary>Reconnect: sits at the table, and takes over how it stands.</summary>
    CatchingUp,

    Playing,

    /// <summary>The player has asked to leave, or the game has on his or her behalf.</summary>
    Leaving,

    /// <summary>Disconnect: the line is broken, and the table about to be cleared away.</summary>
    Lost,
}
