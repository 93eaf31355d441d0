namespace Faceoff.GameCore.MetaMenus;

/// <summary>What the player can set out to do at single tables.</summary>
public sealed class MissionsCardsViewerPage : ContainedCardsViewerPage<MissionCardView>
{
    protected override string titleKey => "Missions";

    protected override Template bill => GoalBills.Mission;

    protected override IEnumerable<AchievementData> Goals => Missions.All;

    private static MissionsHelper Missions => AchievementsAndMissionsManager.Instance.missions;

    /// <summary>First the mission that the player is on, then those that are begun.</summary>
    protected override int Urgency(AchievementData goal) => goal == Missions.Chosen ? 2 : goal.progress > 0 ? 1 : 0;
}
