namespace Faceoff.Online.Economy;

/// <summary>A player on a weekly board. The rank is the place in the list.</summary>
internal sealed record Standing
{
    public string AccountId { get; init; } = "";

    /// <summary>The chips won in the week.</summary>
    public long Amount { get; init; }

    /// <summary>What the others call the player.</summary>
    public string Name { get; init; } = "";

    /// <summary>The two letters of the country, or none.</summary>
    public string Country { get; init; } = "";

    /// <summary>The language in which the player reads messages.</summary>
    public string Language { get; init; } = "";
}
