namespace Faceoff.GameCore.MetaMenus;

/// <summary>The tab with the missions, each of which is for one table.</summary>
public sealed class MissionsCardsViewerPage : ContainedCardsViewerPage<MissionCardView>
{
    protected override string titleKey => "Missions";

    protected override Template bill => GoalBills.Mission;

    protected override IEnumerable<AchievementData> Goals => Missions.All;

    private static MissionsHelper Missions => AchievementsAndMissionsManager.Instance.missions;

    /// <summary>Sorts the missions: first the current one, then those begun, then those at unlocked tables, and last those at locked tables.</summary>
    protected override int Urgency(AchievementData goal)
    {
        if (goal == Missions.Chosen) return int.MaxValue;
        if (goal.progress > 0) return int.MaxValue - 1;
        var table = TableData.GetTable(((MissionData)goal).tableNumber);
        return table.IsUnlocked ? table.unlockedAtLevel : -table.unlockedAtLevel;
    }
}
