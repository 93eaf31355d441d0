namespace Faceoff.Online.Content;

/// <summary>The sack for every so many levels.</summary>
public sealed record LevelSack(int EveryLevels, Rarity Rarity);
