namespace Faceoff.GameCore.Backend;

/// <summary>
/// The chips that the player had in a hand or a tournament when the connection or the game ended. The service decides how many of them come back.
/// </summary>
internal sealed record OpenStake
{
    /// <summary>The name of the table's room.</summary>
    public required string Room { get; init; }

    /// <summary>
    /// The id of the lost connection; empty for a tournament's fee. By this id, the service finds how many of the player's messages arrived.
    /// </summary>
    public string Line { get; init; } = "";

    /// <summary>The chips that the player gets back if the service ended during the hand or the tournament.</summary>
    public int ChipsIfServiceEnds { get; init; }

    /// <summary>How many hands the table had paid when the connection was lost. If the service knows of more, the table has gone on.</summary>
    public int HandsPaid { get; init; }

    /// <summary>
    /// The chips that the player gets back if the service ended before it had noted that the last hand was paid. They include that hand's bet.
    /// </summary>
    public int ChipsIfUnpaid { get; init; }

    /// <summary>
    /// The chips that the player gets if the others play on. The key is how many of the player's messages must at least have reached the room.
    /// </summary>
    public Dictionary<int, int> ChipsByWords { get; init; } = [];

    /// <summary>Whether the stake includes a bet. Only then is the player told how many of its chips are lost.</summary>
    public bool IsBet { get; init; }
}
