namespace Faceoff.GameCore.MetaMenus;

/// <summary>What the player can achieve anywhere.</summary>
public sealed class AchievementsCardsViewerPage : ContainedCardsViewerPage<AchievementCardView>
{
    protected override string titleKey => "Achievements";

    protected override Template bill => GoalBills.Achievement;

    /// <summary>The next of each type first, so that the first pages have something of everything.</summary>
    protected override IEnumerable<AchievementData> Goals => AchievementsAndMissionsManager.Instance.achievements.All
        .GroupBy(static goal => goal.achievementType)
        .SelectMany(static type => type.OrderBy(static goal => goal.isClaimed).Index())
        .OrderBy(static goal => goal.Index)
        .Select(static goal => goal.Item);
}
