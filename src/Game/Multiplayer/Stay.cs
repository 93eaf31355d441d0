namespace Faceoff.GameCore.Multiplayer;

/// <summary>The local player's stay in a room: its phase, from the search for a room until the return to the menus. Each search begins a new stay.</summary>
/// <param name="lostRoom">The name of the room to which the connection was lost; empty for none.</param>
/// <param name="oldPlace">The kept place to which the player reconnects; null for any free seat.</param>
internal sealed class Stay(string lostRoom = "", KeptPlace? oldPlace = null)
{
    public StayPhase Phase { get; private set; }

    /// <summary>The room's name. During a search, the name of the last room: the search prefers that room, as friends may be there.</summary>
    public string Room { get; private set; } = lostRoom;

    /// <summary>The kept place in a tournament to which the player reconnects; null for none.</summary>
    public KeptPlace? OldPlace { get; } = oldPlace;

    /// <summary>Whether to pay for a new seat if the player's old place is gone. If false, the player returns to the menus instead.</summary>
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
    /// Called when the room sets up a new table for all members: a late joiner then plays from the start. The phase of a reconnecting player stays the same:
    /// otherwise, he or she would pay the tournament's fee again.
    /// </summary>
    public void BeInTime()
    {
        if (Phase == StayPhase.WaitingForSeat) MoveTo(StayPhase.Gathering);
    }

    private static ReadOnlySpan<StayPhase> After(StayPhase phase) => phase switch
    {
        StayPhase.Away => [StayPhase.Looking],
        StayPhase.Looking => [StayPhase.Gathering, StayPhase.WaitingForSeat, StayPhase.ComingBack, StayPhase.Leaving, StayPhase.Lost, StayPhase.Away],
        // The player may turn out to be a late joiner, who waits for a seat.
        StayPhase.Gathering => [StayPhase.WaitingForSeat, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        // `Gathering` comes next if the player joined just before the start, or if the late joiners set up a new table, as all seated players have left.
        StayPhase.WaitingForSeat => [StayPhase.Gathering, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.ComingBack => [StayPhase.CatchingUp, StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.CatchingUp => [StayPhase.Playing, StayPhase.Leaving, StayPhase.Lost],
        StayPhase.Playing => [StayPhase.Leaving, StayPhase.Lost],
        _ => [StayPhase.Away],
    };
}
