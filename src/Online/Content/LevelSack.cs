namespace Faceoff.Online.Content;

/// <summary>The sack that players get every few levels, from a certain level on.</summary>
public sealed record LevelSack(int EveryLevels, Rarity Rarity, int FromLevel = 1);
