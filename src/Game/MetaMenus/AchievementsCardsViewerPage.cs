namespace Faceoff.GameCore.MetaMenus;

/// <summary>What the player can achieve anywhere.</summary>
public sealed class AchievementsCardsViewerPage : ContainedCardsViewerPage<AchievementCardView>
{
    protected override string titleKey => "Achievements";

    protected override Template bill => GoalBills.Achievement;

    protected override IEnumerable<AchievementData> Goals => AchievementsAndMissionsManager.Instance.achievements.All;
}
