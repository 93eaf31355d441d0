using System.Collections;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Collects the player's progress towards goals, and sends it to the server in bundles. The progress is kept on this machine until the server has answered, so
/// that each step counts once, even if the game or the service ends in between.
/// </summary>
public sealed class AchievementAndMissionServerPusher
{
    private readonly KeptObject<Contents> file = new("progress");
    private bool isSaving;
    private bool isMoreWanted;

    private static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    private static string User => PlayerData.LoggedInUser ?? "";

    private Bundle? NextBundle => file.Value.Bundles.Find(static bundle => bundle.Owner == User);

    /// <param name="achievementId">What the player has done, such as "achievement_winHand".</param>
    /// <param name="value">The amount of progress.</param>
    /// <param name="isProgression">Whether the value adds to the progress; otherwise it is the new progress.</param>
    /// <param name="additionalData">The category of the winning hand, if it matters.</param>
    public void AddAchievementToPush(string achievementId, int value, bool isProgression = true, string additionalData = "")
    {
        if (FTUEManager.IsInTutorial) return;
        Add(achievementId, value, isProgression, additionalData);
        if (isProgression) CheckForMissionsProgress(achievementId, value);
        if (isSaving) return;
        // Save once a frame, as a won hand counts towards many goals.
        isSaving = true;
        CoroutineRunner.RunCoroutine(SaveAtEndOfFrame());
    }

    /// <summary>Returns the player's progress towards a goal, including the steps that the server doesn't know yet.</summary>
    public int ProgressOf(AchievementData goal) =>
        file.Value.Waiting.Where(entry => entry.Owner == User && entry.Feeds(goal))
            .Aggregate(goal.progress, static (progress, entry) => entry.isProgression ? progress + entry.value : entry.value);

    /// <summary>Sends the collected progress to the server. While the last bundle has no answer yet, newer progress waits.</summary>
    public void PushAchievements()
    {
        if (!Goals.IsLoaded || !OnlineServices.Instance.IsConnected) return;
        isMoreWanted = NextBundle is not null;
        if (!isMoreWanted) BundleUp();
        if (NextBundle is { } next && !OnlineServices.Instance.Accounts.IsPending(next.Id)) Send(next);
    }

    /// <summary>
    /// Puts the waiting progress into a bundle for the server. At the game's start, call this before adding new progress: if the server has counted the old
    /// progress already, it ignores the whole bundle, with any new progress in it.
    /// </summary>
    internal void BundleUp()
    {
        var (user, kept) = (User, file.Value);
        var entries = kept.Waiting.FindAll(entry => entry.Owner == user);
        if (entries.Count == 0) return;
        var changes = new HxServerData();
        foreach (var entry in entries)
        {
            foreach (var goal in Goals.All.Where(goal => !goal.IsComplete && entry.Feeds(goal)))
            {
                var change = new HxServerData();
                change.AddInt("value", entry.value);
                change.AddBool("isProgression", entry.isProgression);
                changes.AddHxServerData(goal.shortCode, change);
            }
        }

        // Remove these entries: their progress is in the bundle below, or counts towards no open goal.
        kept.Waiting.RemoveAll(entries.Contains);
        if (changes.Count > 0) kept.Bundles.Add(new(entries[0].Id, user, changes.JSON));
        file.Save();
    }

    /// <summary>Handles the server's answer to a bundle of progress, and advances the goals that the player sees.</summary>
    internal void OnReply(Guid id, AccountReply reply)
    {
        // Without an answer, the server may have counted the progress or not: the bundle is kept, and sent again under the same id.
        if (reply.ErrorCode == AccountErrors.Transport || file.Value.Bundles.Find(bundle => bundle.Id == id) is not { } bundle) return;
        file.Value.Bundles.Remove(bundle);
        file.Save();
        if (!reply.HasErrors && bundle.Owner == User)
        {
            var changes = new HxServerData(bundle.Changes);
            foreach (var goal in Goals.All.Where(goal => changes.ContainsKey(goal.shortCode)))
            {
                var change = changes.GetHxServerData(goal.shortCode);
                goal.Advance(change.GetInt("value") ?? 0, adds: change.GetBool("isProgression") is true);
            }

            NotificationCenter.Post(NotificationType.RefreshMissionCards);
        }

        if (isMoreWanted) PushAchievements();
    }

    private IEnumerator SaveAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        isSaving = false;
        file.Save();
    }

    /// <summary>Adds the progress of an achievement to the player's mission, too, if it was made at the mission's table.</summary>
    private void CheckForMissionsProgress(string achievementId, int increment)
    {
        if (Goals.missions.CurrentMission is not { } mission || MenuManager.IsInMainMenu) return;
        if (MenuManager.InstanceIfAny?.currentTableData?.tableNumber != mission.tableNumber) return;
        if (achievementId != $"{Goals.achievements.name}_{mission.achievementType}") return;
        Add(mission.shortCode, increment, isProgression: true, "");
    }

    private void Add(string achievementId, int value, bool isProgression, string additionalData)
    {
        var entry = file.Value.Waiting.Find(entry => entry.Owner == User && entry.achievementId == achievementId && entry.additionalData == additionalData);
        if (entry is null) file.Value.Waiting.Add(entry = new(achievementId, additionalData, isProgression) { Owner = User });
        entry.UpdateValue(value);
        NotificationCenter.Post(NotificationType.RefreshMissionCards);
    }

    private void Send(Bundle bundle) =>
        HxServerManager.Instance.achievementsAndMissions.SendAchievementsBundleToServer(new(bundle.Changes), bundle.Id, reply => OnReply(bundle.Id, reply));

    /// <summary>Progress towards goals, kept until the server has answered.</summary>
    private sealed record Bundle(Guid Id, string Owner, string Changes);

    private sealed class Contents
    {
        public List<AchievementToPush> Waiting { get; set; } = [];

        public List<Bundle> Bundles { get; set; } = [];
    }
}
