namespace Faceoff.Online.Content;

/// <summary>The sack for every so many levels, from one on.</summary>
public sealed record LevelSack(int EveryLevels, Rarity Rarity, int FromLevel = 1);
