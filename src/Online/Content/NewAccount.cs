namespace Faceoff.Online.Content;

/// <summary>What players are given: the first balance, and a sack for each new level.</summary>
public sealed record NewAccount(int StartChips, int StartGold, IReadOnlyList<LevelSack> LevelSacks)
{
    public Rarity? SackFor(int level) => LevelSacks.FirstOrDefault(sack => level >= sack.FromLevel && level % sack.EveryLevels == 0)?.Rarity;
}
