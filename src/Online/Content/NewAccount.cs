namespace Faceoff.Online.Content;

/// <summary>What players are given: chips and gold at the start, and sacks for new levels.</summary>
public sealed record NewAccount(int StartChips, int StartGold, IReadOnlyList<LevelSack> LevelSacks)
{
    public Rarity? SackFor(int level) => LevelSacks.FirstOrDefault(sack => level >= sack.FromLevel && level % sack.EveryLevels == 0)?.Rarity;
}
