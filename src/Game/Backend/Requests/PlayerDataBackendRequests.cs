using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Saves the player's profile in the account.</summary>
public sealed class PlayerDataBackendRequests : AbstractBackendRequset
{
    /// <summary>Saves the profile as it is now.</summary>
    /// <param name="onSuccess">Gets the rewards for new levels.</param>
    public void SavePlayerData(Action<HxServerData>? onSuccess)
    {
        const string tag = "Saving Player Data";
        var (xp, level) = (PlayerData.XpGet(), PlayerData.LevelGet());
        HxDebug.LogSF("Saving player data with xp: {0}, level: {1}", xp, level);
        var (save, told) = (Describe(), PlayerData.Told);
        told.Compare(save);
        var policy = PlayerData.shouldSavePlayerData;
        // Mark the profile as saved before sending, as later changes need another save.
        policy?.isDirty = false;
        Send(save, reply => OnResponseRecieved(reply, tag, () =>
        {
            told.TakeBack(save);
            policy?.isDirty = true;
        }, () =>
        {
            policy?.Reset(xp, level);
            onSuccess?.Invoke(new HxServerData(reply.ScriptData ?? []));
        }));
    }

    /// <summary>Returns a request that saves the player's whole profile in the account.</summary>
    internal static NamedEvent Describe()
    {
        var save = Durable(AccountEvents.SavePlayer)
            .Set("customCardsDeck", NumberList(PlayerData.customCardsDeck.Select(static kind => (int)kind)))
            .Set("actionCardBack", PlayerData.ActionCardBack)
            .Set("speechBubbleIndexesActive", NumberList(SpeechBubbleManager.IndexesActive))
            .Set("seenCards", CardsViewerDialog.SeenCards)
            .Set("lastDay", AchievementsAndMissionsManager.LastDayLoggedIn);
        PlayerData.Numbers.WriteTo(save);
        return save;
    }

    private static string NumberList(IEnumerable<int> numbers) =>
        new JsonArray([.. numbers.Select(static number => (JsonNode)number)]).ToJsonString();
}
