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

    private Bundle? NextBundle => file.Value.Bundles.Find(static bundle => bundle.Owner == User);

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
        if (!Goals.IsLoaded || !OnlineServices.Instance.IsConnected) return;
        isMoreWanted = NextBundle is not null;
        if (!isMoreWanted) BundleUp();
        // It is on its way already, unless it is new, or the game was killed before it could be sent.
        if (NextBundle is { } next && !OnlineServices.Instance.Accounts.IsPending(next.Id)) Send(next);
    }

    /// <summary>
    /// Makes a bundle of what waits. At the start, that is done before anything new counts: if the file is an older copy, the server has heard of these
    /// deeds, and takes no more under their number.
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

        // What counts for no open goal will never count.
        kept.Waiting.RemoveAll(entries.Contains);
        if (changes.Count > 0) kept.Bundles.Add(new(entries[0].Id, user, changes.JSON));
        file.Save();
    }

    /// <summary>The answer to a bundle. The goals advance with it as the player sees them.</summary>
    internal void OnReply(Guid id, AccountReply reply)
    {
        // Nobody knows whether an unanswered one has been carried out: it stays, and is sent again under its id.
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

    /// <summary>The player's mission advances by the same deeds, as long as they are done at its table.</summary>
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

    /// <summary>Changes on their way to the server, by the goals' short codes.</summary>
    private sealed record Bundle(Guid Id, string Owner, string Changes);

    private sealed class Contents
    {
        public List<AchievementToPush> Waiting { get; set; } = [];

        public List<Bundle> Bundles { get; set; } = [];
    }
}
