using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Reports progress towards achievements and missions, and claims what they give.</summary>
public sealed class AchievementBackendRequests : AbstractBackendRequset
{
    public void SendAchievementsBundleToServer(HxServerData bundle, Action<bool>? onResult)
    {
        var copy = JsonNode.Parse(bundle.JSON)!.AsObject();
        Send(Durable(AccountEvents.Progress).Set("achievementBundle", copy), "Send Achievement Bundle", onResult);
    }

    public void Claim(string shortCode, Action<bool>? onResult) =>
        Send(Durable(AccountEvents.Claim).Set("achievementId", shortCode), "Claim Achievement " + shortCode, onResult);

    public void StartMission(string shortCode, Action<bool>? onResult) =>
        Send(Durable(AccountEvents.StartMission).Set("missionId", shortCode), "Start Mission", onResult);

    /// <param name="onSuccess">Gets all achievements and missions, sorted by name.</param>
    /// <param name="onFailed">Called when there is no list.</param>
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
