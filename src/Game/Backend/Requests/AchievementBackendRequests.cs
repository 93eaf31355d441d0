using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Reports progress towards achievements and missions, and claims their rewards.</summary>
public sealed class AchievementBackendRequests : AbstractBackendRequset
{
    /// <summary>Reports progress. The id lets the next run of the game repeat the report without counting it twice.</summary>
    public void SendAchievementsBundleToServer(HxServerData bundle, Guid id, Action<AccountReply> onReply)
    {
        var copy = JsonNode.Parse(bundle.JSON)!.AsObject();
        Send(new NamedEvent(AccountEvents.Progress) { Durable = true, Id = id }.Set("achievementBundle", copy), reply =>
        {
            OnResponseRecieved(reply, "Send Achievement Bundle", null, null);
            onReply(reply);
        });
    }

    /// <summary>Claims the reward of an achievement or mission. The service pays it; the caller has to show it.</summary>
    public void Claim(string shortCode, Action<bool>? onResult) =>
        Send(Durable(AccountEvents.Claim).Set("achievementId", shortCode), reply =>
        {
            if (!reply.HasErrors) AccountBooks.Adopt(reply.ScriptData);
            OnResponseRecieved(reply, "Claim Achievement " + shortCode, onResult);
        });

    public void StartMission(string shortCode, Action<bool>? onResult) =>
        Send(Durable(AccountEvents.StartMission).Set("missionId", shortCode), "Start Mission", onResult);

    /// <param name="onSuccess">Gets all achievements and missions, sorted by name.</param>
    /// <param name="onFailed">Called if the request has failed.</param>
    public void GetAchievementBundleFromServer(Action<List<ServerAchievement>> onSuccess, Action? onFailed) =>
        Send(new AchievementList(), reply => OnResponseRecieved(reply, "Getting Achievements Bundle", onFailed, () =>
        {
            var achievements = ServerAchievement.ReadAll(reply.Achievements);
            achievements.Sort(AchievementComparer);
            onSuccess(achievements);
        }));

    public static int AchievementComparer(ServerAchievement first, ServerAchievement second) =>
        string.Compare(first.Name, second.Name, StringComparison.CurrentCulture);
}
