using System.Globalization;
using System.Text;

namespace Faceoff.GameCore.Economy;

/// <summary>The rewards for the ranks of a weekly leaderboard, read from its description: "1-5000Gold,2_3-2000Gold,4_10-10000Chips".</summary>
public sealed class LeaderboardRewards
{
    private readonly List<LearderboardRewardGroup> rewardGroups = [];

    public LeaderboardRewards(string description)
    {
        foreach (var text in description.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            try
            {
                rewardGroups.Add(ParseRewardGroup(text, rewardGroups.Count));
            }
            catch (FormatException exception)
            {
                // Skip only this faulty reward, and load the others.
                HxDebug.LogWarningSF("'{0}' is no reward for ranks: {1}", text, exception.Message);
            }
        }
    }

    /// <summary>The ranks with their rewards, the best first.</summary>
    public IReadOnlyList<LearderboardRewardGroup> Groups => rewardGroups;

    /// <summary>Returns the rewards for a rank; null if it has none.</summary>
    public LearderboardRewardGroup? GetRewardGroup(long rank) => rewardGroups.Find(group => group.Holds(rank));

    /// <summary>Appends the text for some ranks: the ranks in another colour, and below them the rewards.</summary>
    public static void AppendRewardGroup(StringBuilder text, LearderboardRewardGroup group, string between)
    {
        text.Append("[8E2A22]").Append(LeaderboardsManagerNotifications.GetOrdinalNumber(group.startPosition));
        if (group.endPosition > 0)
            text.Append(LeaderboardsManagerNotifications.GetOrdinalNumberSeperator).Append(LeaderboardsManagerNotifications.GetOrdinalNumber(group.endPosition));
        text.Append("[-]\n").Append(Reward.Describe(group.rewards, between));
    }

    private static LearderboardRewardGroup ParseRewardGroup(string text, int level)
    {
        var pieces = text.Split('-');
        if (pieces.Length < 2) throw new FormatException("it names no reward");
        var ranks = pieces[0].Split('_');
        return new(Rank(ranks[0]), ranks.Length > 1 ? Rank(ranks[1]) : -1, Reward.ParseMultiple(pieces[1]), level);
    }

    private static long Rank(string text) => long.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}
