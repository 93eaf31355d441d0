using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// The goals that the player can reach. This class reports to the server what happens at the tables; the server decides when a goal is earned.
/// </summary>
public sealed partial class AchievementsAndMissionsManager : HxInstance<AchievementsAndMissionsManager>, IDisposable
{
    private const string LastDayKey = "%saxuj87$";
    private const int NeverLoggedIn = -100;

    private IAccountClient? client;

    public AchievementsAndMissionsManager()
    {
        World.Current.EndWithWorld(this);
        HearTheGame();
        DebugViewManager.AddPage(OnDebugView);
    }

    public AchievementsHelper achievements { get; } = new();

    public MissionsHelper missions { get; } = new();

    public AchievementAndMissionServerPusher serverPusher { get; } = new();

    /// <summary>Whether the server has listed the goals.</summary>
    public bool IsLoaded => achievements.Count > 0;

    /// <summary>All goals, the achievements first.</summary>
    internal IEnumerable<AchievementData> All => achievements.All.Concat(missions.All);

    /// <summary>The day of the player's last visit, as a number like <see cref="Today"/>. The account stores it for the player's other machines.</summary>
    public static int LastDayLoggedIn
    {
        get => HxPrefs.Instance.GetInt(LastDayKey, NeverLoggedIn);
        set
        {
            HxPrefs.Instance.SetInt(LastDayKey, value);
            HxPrefs.Instance.Save();
        }
    }

    public static int Today => World.Current.Clock.LocalNow.DayNumber();

    /// <summary>Loads an account's goals, in place of the previous account's goals.</summary>
    /// <param name="allAchievements">Every goal there is.</param>
    /// <param name="progress">The player's progress towards each goal, by short code.</param>
    /// <param name="claimed">The short codes of the goals whose rewards the player has been given.</param>
    /// <param name="currentMission">The short code of the player's current mission; empty if there is none.</param>
    public void Init(IReadOnlyList<ServerAchievement> allAchievements, HxServerData progress, IReadOnlyList<string> claimed, string currentMission)
    {
        SetUpAllAchievementsAndMissionsFromServer(allAchievements);
        foreach (var (shortCode, _) in progress) Find(shortCode)?.progress = progress.GetInt(shortCode) ?? 0;
        foreach (var shortCode in claimed) Find(shortCode)?.isClaimed = true;
        missions.CurrentMission = currentMission.Length > 0 ? Find(currentMission) as MissionData : null;
        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
        serverPusher.BundleUp();
        CheckForConsecutiveLogins();
        // Updates the goals for owned heroes and chips, as both may have changed while the game wasn't running.
        if (HasChanged("ownHeroes", PlayerData.boughtHeroes.Count)) PurchasedHero();
        if (HasChanged("ownChips", PlayerData.currency.chips!.visualVal)) CountChips();
        serverPusher.PushAchievements();
        if (client is not null) return;
        client = OnlineServices.Instance.Accounts;
        // Listen for earned goals only once all goals are loaded.
        client.AchievementEarned += AchievementMessageHandler;
    }

    /// <summary>Sends the player's progress to the server at once.</summary>
    public void ForcePushAchievements() => serverPusher.PushAchievements();

    public void Dispose()
    {
        serverPusher.PushAchievements();
        client?.AchievementEarned -= AchievementMessageHandler;
    }

    private void SetUpAllAchievementsAndMissionsFromServer(IReadOnlyList<ServerAchievement> allAchievements)
    {
        achievements.Clear();
        missions.Clear();
        foreach (var entry in allAchievements)
        {
            try
            {
                if (IsMission(entry.ShortCode)) missions.AddToDataFromServer(entry);
                else achievements.AddToDataFromServer(entry);
            }
            catch (FormatException exception)
            {
                // A newer service may have goals that this game does not know.
                HxDebug.LogWarning("A goal is left out: " + exception.Message);
            }
        }
    }

    private void CheckForConsecutiveLogins()
    {
        var (today, yesterday) = (Today, World.Current.Clock.LocalNow.AddDays(-1).DayNumber());
        if (LastDayLoggedIn == yesterday) serverPusher.AddAchievementToPush("achievement_login", 1);
        if (today != LastDayLoggedIn) LastDayLoggedIn = today;
    }

    private bool HasChanged(string owned, int count) => achievements.All.Any(goal => goal.achievementType == owned && !goal.IsComplete && goal.progress != count);

    private bool IsMission(string shortCode) => shortCode.StartsWith(missions.name, StringComparison.Ordinal);

    internal AchievementData? Find(string shortCode)
    {
        var goal = achievements.GetData(shortCode) ?? missions.GetData(shortCode);
        if (goal is null) HxDebug.LogWarningSF("The player has got on with a goal that this game does not know: {0}", shortCode);
        return goal;
    }

    /// <summary>Tells the player at once that he or she has earned a goal, even at a table.</summary>
    private void AchievementMessageHandler(EarnedAchievement earned)
    {
        if (Find(earned.ShortCode) is not { } goal) return;
        HxDebug.LogSF("AWARDED ACHIEVEMENT: {0}", earned.ShortCode);
        goal.isEarned = true;
        if (goal is MissionData) AnalyticsManager.Instance.MissionUnlocked(earned.ShortCode);
        else AnalyticsManager.Instance.AchievementUnlocked(earned.ShortCode);
        var text = World.Current.Localisation.Format(goal is MissionData ? "mission.completed" : "achievement.completed", goal.GetDescription());
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, text, goal);
        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
    }
}
