namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// Where the local player is between the menus and a table. Each way to a room begins a new one, which ends when the player is back in the menus.
/// </summary>
/// <param name="lostRoom">Where the player was when the line broke; empty for nowhere.</param>
/// <param name="oldPlace">Where the way leads back to; none for any free seat.</param>
internal sealed class Stay(string lostRoom = "", KeptPlace? oldPlace = null)
{
    public StayPhase Phase { get; private set; }

    /// <summary>The room's name. On the way to one it is still that of the lost room: friends may be there.</summary>
    public string Room { get; private set; } = lostRoom;

    /// <summary>The place in a tournament that the player wants back.</summary>
    public KeptPlace? OldPlace { get; } = oldPlace;

    /// <summary>The player has picked the table in the menus, and pays for a new seat there if the old place is gone.</summary>
    public bool TakesNewSeat { get; set; }

    public void Enter(string room, StayPhase phase)
    {
        Room = room;
        MoveTo(phase);
    }

    public void MoveTo(StayPhase next)
    {
        if (next == Phase) return;
        if (!After(Phase).Contains(next)) HxDebug.LogErrorSF("{0} can't come after {1}", next, Phase);
        HxDebug.LogSF("The player's stay: {0}", next);
        Phase = next;
    }

    /// <summary>
    /// Whoever has come late is in time after all: the master client has waited for stragglers, or a new one starts over. Who is back stays so until the
    /// table is there, as the place was paid for.
    /// </summary>
    public void BeInTime()
    {
        if (Phase == StayPhase.WaitingForSeat) MoveTo(StayPhase.Gathering);
    }

    private static ReadOnlySpan<StayPhase> After(StayPhase phase) => phase switch
    {
        StayPhase.Away => [StayPhase.Looking],
        // A room may be found, or not.
        StayPhase.Looking => [StayPhase.Gathering, StayPhase.WaitingForSeat, StayPhase.ComingBack, StayPhase.Leaving, StayPhase.Lost, StayPhase.Away],
        // The game may have begun without the player.
        StayPhase.Gathering => [StayPhase.WaitingForSeat, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        // All who had a seat may have gone: the others begin anew.
        StayPhase.WaitingForSeat => [StayPhase.Gathering, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.ComingBack => [StayPhase.CatchingUp, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.CatchingUp => [StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.Playing => [StayPhase.Leaving, StayPhase.Lost],
        _ => [StayPhase.Away],
    };
}
