namespace Faceoff.GameCore.Backend;

/// <summary>Chips that a player has left at a table, in a hand or in a tournament. Whose they are, the service knows when the line there has ended.</summary>
internal sealed record OpenStake
{
    /// <summary>Where that was.</summary>
    public required string Room { get; init; }

    /// <summary>What the service has called the line; empty where it doesn't matter what has arrived.</summary>
    public string Line { get; init; } = "";

    /// <summary>What comes home if the service has ended, and the hand or the tournament with it.</summary>
    public int ChipsIfServiceEnds { get; init; }

    /// <summary>So many hands the table had paid by then. If it has paid another one before the service has ended, it has gone on.</summary>
    public int HandsPaid { get; init; }

    /// <summary>What comes home if the service has ended without knowing of the last of them.</summary>
    public int ChipsIfUnpaid { get; init; }

    /// <summary>What comes home if the table has gone on, by the number of the last word that was passed on.</summary>
    public Dictionary<int, int> ChipsByWords { get; init; } = [];

    /// <summary>The chips are in a hand, and lost unless they come back.</summary>
    public bool IsBet { get; init; }
}
