namespace Faceoff.GameCore.Economy;

/// <summary>The goals that the player can reach, as the account tells them.</summary>
public sealed class AchievementsAndMissionsManager : HxInstance<AchievementsAndMissionsManager>
{
    public IReadOnlyList<ServerAchievement> AllAchievements { get; private set; } = [];

    /// <summary>How far the player has come, by short code.</summary>
    public HxServerData Progress { get; private set; } = new();

    /// <summary>The short codes of what the player has been paid for.</summary>
    public IReadOnlyList<string> Claimed { get; private set; } = [];

    /// <summary>The short code of the mission that the player is on; empty for none.</summary>
    public string CurrentMission { get; private set; } = "";

    /// <summary>Takes the goals' part of an account, in place of the one before.</summary>
    public void Init(IReadOnlyList<ServerAchievement> allAchievements, HxServerData progress, IReadOnlyList<string> claimed, string currentMission) =>
        (AllAchievements, Progress, Claimed, CurrentMission) = (allAchievements, progress, claimed, currentMission);
}
