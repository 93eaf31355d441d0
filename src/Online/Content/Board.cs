using System.Globalization;

namespace Faceoff.Online.Content;

/// <summary>One weekly board. Its rewards are groups of ranks: "1-100Gold,2_3-50Gold".</summary>
public sealed record Board(int Area, int TableType, string Rewards)
{
    /// <summary>None for a rank that wins nothing.</summary>
    public string? RewardOf(long rank) => Groups().FirstOrDefault(group => group.First <= rank && rank <= group.Last).Reward;

    public IEnumerable<(long First, long Last, string Reward)> Groups()
    {
        foreach (var group in Rewards.Split(','))
        {
            var (ranks, reward) = group.Split('-') is [var left, var right] ? (left, right) : throw Malformed(group);
            var limits = ranks.Split('_');
            if (limits.Length > 2 || !TryRank(limits[0], out var first) || !TryRank(limits[^1], out var last) || last < first)
                throw Malformed(group);
            yield return (first, last, reward);
        }
    }

    private static bool TryRank(string text, out long rank) =>
        long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out rank) && rank > 0;

    private static FormatException Malformed(string group) => new($"\"{group}\" is no group of ranks with a reward.");
}
