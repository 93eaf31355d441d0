using System.Globalization;

namespace Faceoff.Online.Content;

/// <summary>A weekly leaderboard. The rewards "1-100Gold,2_3-50Gold" are 100 gold for rank 1, and 50 for ranks 2 and 3.</summary>
/// <param name="Area">The area that the leaderboard covers.</param>
/// <param name="TableType">The type of tables whose winnings count for the leaderboard.</param>
/// <param name="Rewards">The rewards for the ranks.</param>
/// <param name="RewardsOfFew">The rewards for the ranks in a week with fewer than <see cref="Crowd"/> players.</param>
public sealed record Board(int Area, int TableType, string Rewards, string RewardsOfFew)
{
    /// <summary>The chips that a player must win in a week to get a reward.</summary>
    public const int LeastAmount = 1000;

    /// <summary>The fewest players with which a leaderboard pays its full rewards.</summary>
    public const int Crowd = 10;

    /// <summary>Returns the reward for a rank; null if there is none.</summary>
    public static string? RewardOf(string rewards, long rank) =>
        Groups(rewards).FirstOrDefault(group => group.First <= rank && rank <= group.Last).Reward;

    public static IEnumerable<(long First, long Last, string Reward)> Groups(string rewards)
    {
        foreach (var group in rewards.Split(','))
        {
            var (ranks, reward) = group.Split('-') is [var left, var right] ? (left, right) : throw Malformed(group);
            var limits = ranks.Split('_');
            if (limits.Length > 2 || !TryRank(limits[0], out var first) || !TryRank(limits[^1], out var last) || last < first) throw Malformed(group);
            yield return (first, last, reward);
        }
    }

    private static bool TryRank(string text, out long rank) =>
        long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out rank) && rank > 0;

    private static FormatException Malformed(string group) => new($"\"{group}\" is no group of ranks with a reward.");
}
