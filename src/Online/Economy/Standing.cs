namespace Faceoff.Online.Economy;

/// <summary>A player on a weekly leaderboard. The rank is the position in the list.</summary>
internal sealed record Standing
{
    public string AccountId { get; init; } = "";

    /// <summary>The chips won in the week.</summary>
    public long Amount { get; init; }

    /// <summary>The name that other players see.</summary>
    public string Name { get; init; } = "";

    /// <summary>Two letters; empty if unknown.</summary>
    public string Country { get; init; } = "";

    /// <summary>The language in which the player reads messages.</summary>
    public string Language { get; init; } = "";
}
