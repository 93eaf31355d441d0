namespace Faceoff.GameCore.Backend;

/// <summary>
/// The chips that the player had in a hand or a tournament when the connection or the game ended. The service decides how many of them come back.
/// </summary>
internal sealed record OpenStake
{
    /// <summary>The name of the table's room.</summary>
    public required string Room { get; init; }

    /// <summary>The id of the lost connection, by which the service finds how many of the player's messages arrived; empty for a tournament's fee.</summary>
    public string Line { get; init; } = "";

    /// <summary>The chips that the player gets back if the service ended during the hand or the tournament.</summary>
    public int ChipsIfServiceEnds { get; init; }

    /// <summary>How many hands the table had paid when the connection was lost. If the service knows of more, the table has gone on.</summary>
    public int HandsPaid { get; init; }

    /// <summary>The chips that the player gets back, with the last hand's bet, if the service ended before it had noted that this hand was paid.</summary>
    public int ChipsIfUnpaid { get; init; }

    /// <summary>
    /// The chips that the player gets if the others play on. They depend on how many of the player's messages reached the room: the key is the least number.
    /// </summary>
    public Dictionary<int, int> ChipsByWords { get; init; } = [];

    /// <summary>Whether the stake includes a bet. Only then is the player told how many of its chips are lost.</summary>
    public bool IsBet { get; init; }
}
