using Faceoff.GameCore.BackendLink.Requests;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>Sends the requests about achievements and missions.</summary>
public sealed class HxServerAchievementsAndMissions
{
    private static AchievementBackendRequests Requests => BackendManager.Instance.eventHandler.achievementBackendRequests;

    /// <param name="record">The new progress towards each goal; the key is the goal's short code.</param>
    /// <param name="id">The request's id: progress with the same id is booked once, however often it is sent.</param>
    /// <param name="onReply">Called with the reply, even if the request has failed.</param>
    public void SendAchievementsBundleToServer(HxServerData record, Guid id, Action<AccountReply> onReply) =>
        Requests.SendAchievementsBundleToServer(record, id, onReply);

    public void Claim(string shortCode, Action<bool>? onResult) => Requests.Claim(shortCode, onResult);

    public void StartMission(string shortCode, Action<bool>? onResult) => Requests.StartMission(shortCode, onResult);
}
