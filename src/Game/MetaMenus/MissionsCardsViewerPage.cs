namespace Faceoff.GameCore.MetaMenus;

/// <summary>What the player can set out to do at single tables.</summary>
public sealed class MissionsCardsViewerPage : ContainedCardsViewerPage<MissionCardView>
{
    protected override string titleKey => "Missions";

    protected override Template bill => GoalBills.Mission;

    protected override IEnumerable<AchievementData> Goals => AchievementsAndMissionsManager.Instance.missions.All;
}
