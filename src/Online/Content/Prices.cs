namespace Faceoff.Online.Content;

/// <summary>What goods cost in gold, and what the packs of the store add.</summary>
public sealed record Prices(
    IReadOnlyDictionary<Rarity, int> Sacks,
    IReadOnlyDictionary<Rarity, int> ActionCards,
    IReadOnlyDictionary<string, int> Heroes,
    IReadOnlyDictionary<string, int> Packs);
