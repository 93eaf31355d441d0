namespace Faceoff.GameCore.MetaMenus;

/// <summary>The tab with the achievements, which aren't bound to one table.</summary>
public sealed class AchievementsCardsViewerPage : ContainedCardsViewerPage<AchievementCardView>
{
    protected override string titleKey => "Achievements";

    protected override Template bill => GoalBills.Achievement;

    /// <summary>Lists the next goal of each type first, so that the first pages show goals of all types.</summary>
    protected override IEnumerable<AchievementData> Goals => AchievementsAndMissionsManager.Instance.achievements.All
        .GroupBy(static goal => goal.achievementType)
        .SelectMany(static type => type.OrderBy(static goal => goal.isClaimed).Index())
        .OrderBy(static goal => goal.Index)
        .Select(static goal => goal.Item);
}
