namespace Faceoff.GameCore.Economy;

/// <summary>All missions, and the player's current one.</summary>
public sealed class MissionsHelper : AbstractGenericAchievementsAndMissionsHelper<MissionData>
{
    private MissionData? pendingMissionToStart;

    /// <summary>The mission that the server was last asked to start; null after a refusal, to ask again.</summary>
    private MissionData? askedFor;

    public override string name => "mission";

    /// <summary>Null before the player has chosen a mission.</summary>
    public MissionData? CurrentMission
    {
        get;
        internal set
        {
            field = value;
            NotificationCenter.Post(NotificationType.RefreshMissionCards);
        }
    }

    /// <summary>The mission that the player has chosen last, even if the server doesn't know it yet.</summary>
    public MissionData? Chosen => pendingMissionToStart ?? CurrentMission;

    /// <summary>Stores the chosen mission, which is sent to the server when the collection book is closed.</summary>
    public void SelectMissionToStart(MissionData mission) => pendingMissionToStart = mission;

    public void PushMissionStartToServer()
    {
        if (pendingMissionToStart is not { } chosen || chosen == (askedFor ?? CurrentMission)) return;
        askedFor = chosen;
        HxServerManager.Instance.achievementsAndMissions.StartMission(chosen.shortCode, isStarted =>
        {
            if (!isStarted) askedFor = null;
            // If the account was reloaded meanwhile, the mission has a new object: use that.
            else if (GetData(chosen.shortCode) is { } mission) CurrentMission = mission;
        });
    }

    internal override void Clear()
    {
        base.Clear();
        pendingMissionToStart = askedFor = null;
    }

    protected override MissionData Make(string shortCode, string description, string achievementKey) => new(shortCode, description, achievementKey);
}
