using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <summary>What the achievements and missions ask of the server.</summary>
public sealed class HxServerAchievementsAndMissions
{
    private static AchievementBackendRequests Requests => BackendManager.Instance.eventHandler.achievementBackendRequests;

    public void SendAchievementsBundleToServer(HxServerData record, Action<bool>? onResult) =>
        Requests.SendAchievementsBundleToServer(record, onResult);

    public void Claim(string shortCode, Action<bool>? onResult) => Requests.Claim(shortCode, onResult);

    public void StartMission(string shortCode, Action<bool>? onResult) => Requests.StartMission(shortCode, onResult);
}
