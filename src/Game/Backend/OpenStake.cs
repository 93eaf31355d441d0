namespace Faceoff.GameCore.Backend;

/// <summary>
/// The chips that the player had in a hand or a tournament when the connection or the game ended. The service decides how many of them come back.
/// </summary>
internal sealed record OpenStake
{
    /// <summary>The name of the table's room.</summary>
    public required string Room { get; init; }

    /// <summary>The service's id for the connection that was lost at a cash table. Empty for a tournament.</summary>
    public string Line { get; init; } = "";

    /// <summary>The chips that the player gets back if the service ended during the hand or the tournament.</summary>
    public int ChipsIfServiceEnds { get; init; }

    /// <summary>The number of hands whose pot was paid out before the connection was lost. If the service knows of more, the table has gone on.</summary>
    public int HandsPaid { get; init; }

    /// <summary>The chips that the player gets back if the last hand doesn't count, because the service ended before noting the payout.</summary>
    public int ChipsIfUnpaid { get; init; }

    /// <summary>
    /// The chips that the player gets back if the table goes on after a disconnect. The player's client announces each new sum to the room in a message. The
    /// key is the message's number: the last message that arrived counts.
    /// </summary>
    public Dictionary<int, int> ChipsByWords { get; init; } = [];

    /// <summary>Whether the player had a bet at risk when the connection was lost. If so, the player is told how many chips were lost.</summary>
    public bool IsBet { get; init; }
}
