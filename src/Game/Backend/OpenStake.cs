namespace Faceoff.GameCore.Backend;

/// <summary>
/// The chips that the player had in a hand or a tournament when the connection or the game ended. The service decides how many of them come back.
/// </summary>
internal sealed record OpenStake
{
    /// <summary>The name of the table's room.</summary>
    public required string Room { get; init; }

    /// <summary>The id of the connection to the room; empty for a tournament, where it doesn't matter which messages have arrived.</summary>
    public string Line { get; init; } = "";

    /// <summary>The chips that come back if the hand or the tournament has ended with the service.</summary>
    public int ChipsIfServiceEnds { get; init; }

    /// <summary>The number of hands that the table had paid. If the service knows of more, the table has gone on without the player.</summary>
    public int HandsPaid { get; init; }

    /// <summary>The chips that come back if the service ended before it had noted that the last hand was paid.</summary>
    public int ChipsIfUnpaid { get; init; }

    /// <summary>The chips that come back if the table has gone on, by the number of the player's last message that the service has passed on.</summary>
    public Dictionary<int, int> ChipsByWords { get; init; } = [];

    /// <summary>Whether the chips are a bet, which is lost unless it comes back.</summary>
    public bool IsBet { get; init; }
}
