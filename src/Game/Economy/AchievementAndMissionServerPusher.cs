using System.Collections;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Collects what the player does towards goals and tells the server now and then, all in one. It is kept on this machine until the server has
/// answered, so that each step counts once, whenever game or service is switched off.
/// </summary>
public sealed class AchievementAndMissionServerPusher
{
    private readonly KeptObject<Contents> file = new("progress");
    private bool isSaving;
    private bool isMoreWanted;

    private static AchievementsAndMissionsManager Goals => AchievementsAndMissionsManager.Instance;

    private static string User => PlayerData.LoggedInUser ?? "";

    /// <param name="achievementId">What the player has done: "achievement_winHand".</param>
    /// <param name="value">How much of it.</param>
    /// <param name="isProgression">Adds to what there is; otherwise it is the new state.</param>
    /// <param name="additionalData">The hand that has won, if it matters.</param>
    public void AddAchievementToPush(string achievementId, int value, bool isProgression = true, string additionalData = "")
    {
        if (FTUEManager.IsInTutorial) return;
        Add(achievementId, value, isProgression, additionalData);
        if (isProgression) CheckForMissionsProgress(achievementId, value);
        if (isSaving) return;
        // A hand that is won counts in many ways at once.
        isSaving = true;
        CoroutineRunner.RunCoroutine(SaveAtEndOfFrame());
    }

    /// <summary>How far the player is with a goal, with all that the server has yet to hear of.</summary>
    public int ProgressOf(AchievementData goal) =>
        file.Value.Waiting.Where(entry => entry.Owner == User && entry.Feeds(goal))
            .Aggregate(goal.progress, static (progress, entry) => entry.isProgression ? progress + entry.value : entry.value);

    /// <summary>Tells the server what has come together. While an answer is awaited, the rest waits as well.</summary>
    public void PushAchievements()
    {
        var (user, kept) = (User, file.Value);
        isMoreWanted = kept.Bundles.Exists(bundle => bundle.Owner == user);
        if (!Goals.IsLoaded || isMoreWanted || !OnlineServices.Instance.IsConnected) return;
        var entries = kept.Waiting.FindAll(entry => entry.Owner == user);
        if (entries.Count == 0) return;
        var steps = entries.SelectMany(entry => Goals.All.Where(goal => !goal.IsComplete && entry.Feeds(goal)).Select(goal => (goal, entry))).ToList();
        // What counts for no open goal will never count.
        kept.Waiting.RemoveAll(entries.Contains);
        if (steps.Count > 0)
        {
            var changes = new HxServerData();
            foreach (var (goal, entry) in steps)
            {
                var change = new HxServerData();
                change.AddInt("value", entry.value);
                change.AddBool("isProgression", entry.isProgression);
                changes.AddHxServerData(goal.shortCode, change);
            }

            kept.Bundles.Add(new(Guid.NewGuid(), user, changes.JSON));
        }

        file.Save();
        if (steps.Count > 0) Send(kept.Bundles[^1], steps);
    }

    /// <summary>Sends again what an earlier run of the game has had no answer to. The server carries out each bundle once.</summary>
    internal void Resume()
    {
        foreach (var bundle in file.Value.Bundles.FindAll(bundle => bundle.Owner == User)) Send(bundle, []);
    }

    private IEnumerator SaveAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        isSaving = false;
        file.Save();
    }

    /// <summary>The player's mission advances by the same deeds, as long as they are done at its table.</summary>
    private void CheckForMissionsProgress(string achievementId, int increment)
    {
        if (Goals.missions.CurrentMission is not { } mission || MenuManager.IsInMainMenu) return;
        if (MenuManager.InstanceIfAny?.currentTableData?.tableNumber != mission.tableNumber) return;
        if (achievementId != $"{Goals.achievements.name}_{mission.achievementType}") return;
        Add(mission.shortCode, increment, isProgression: true, "");
        NotificationCenter.Post(NotificationType.RefreshMissionCards);
    }

    private void Add(string achievementId, int value, bool isProgression, string additionalData)
    {
        var entry = file.Value.Waiting.Find(entry => entry.Owner == User && entry.achievementId == achievementId && entry.additionalData == additionalData);
        if (entry is null) file.Value.Waiting.Add(entry = new(achievementId, additionalData, isProgression) { Owner = User });
        entry.UpdateValue(value);
    }

    /// <param name="bundle">What to tell.</param>
    /// <param name="steps">The goals as the player sees them, which advance with the answer. An account that is loaded brings its own.</param>
    private void Send(Bundle bundle, List<(AchievementData Goal, AchievementToPush Entry)> steps) =>
        HxServerManager.Instance.achievementsAndMissions.SendAchievementsBundleToServer(new(bundle.Changes), bundle.Id, reply =>
        {
            // Nobody knows whether an unanswered one has been carried out: it stays, and is sent again under its id.
            if (reply.ErrorCode == AccountErrors.Transport || !file.Value.Bundles.Remove(bundle)) return;
            file.Save();
            if (!reply.HasErrors)
            {
                foreach (var (goal, entry) in steps) goal.Advance(entry);
                NotificationCenter.Post(NotificationType.RefreshMissionCards);
            }

            if (isMoreWanted) PushAchievements();
        });

    /// <summary>Changes on their way to the server, by the goals' short codes.</summary>
    private sealed record Bundle(Guid Id, string Owner, string Changes);

    private sealed class Contents
    {
        public List<AchievementToPush> Waiting { get; set; } = [];

        public List<Bundle> Bundles { get; set; } = [];
    }
}
