namespace Faceoff.GameCore.Economy;

/// <summary>The missions, and the one that the player is on.</summary>
public sealed class MissionsHelper : AbstractGenericAchievementsAndMissionsHelper<MissionData>
{
    private MissionData? pendingMissionToStart;

    /// <summary>What the server was last asked to start. If it refuses, it is asked again.</summary>
    private MissionData? askedFor;

    public override string name => "mission";

    /// <summary>None before the player has chosen one.</summary>
    public MissionData? CurrentMission
    {
        get;
        internal set
        {
            field = value;
            NotificationCenter.Post(NotificationType.RefreshMissionCards);
        }
    }

    /// <summary>The mission that the player is on, or will be as soon as the book is closed.</summary>
    public MissionData? Chosen => pendingMissionToStart ?? CurrentMission;

    /// <summary>The player wants to set out on this one. The server is told when the book is closed.</summary>
    public void SelectMissionToStart(MissionData mission) => pendingMissionToStart = mission;

    public void PushMissionStartToServer()
    {
        if (pendingMissionToStart is not { } chosen || chosen == (askedFor ?? CurrentMission)) return;
        askedFor = chosen;
        HxServerManager.Instance.achievementsAndMissions.StartMission(chosen.shortCode, isStarted =>
        {
            if (!isStarted) askedFor = null;
            // The account may have been loaded anew since.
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
