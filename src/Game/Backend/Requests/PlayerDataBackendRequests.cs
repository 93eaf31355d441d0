using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Saves the player's profile in the account.</summary>
public sealed class PlayerDataBackendRequests : AbstractBackendRequset
{
    /// <summary>Saves the profile as it is now.</summary>
    /// <param name="onSuccess">Gets what the player has been given for new levels.</param>
    public void SavePlayerData(Action<HxServerData>? onSuccess)
    {
        HxDebug.LogSF("Saving player data with xp: {0}, level: {1}", PlayerData.XpGet(), PlayerData.LevelGet());
        SavePlayerData(
            PlayerData.XpGet(), PlayerData.LevelGet(), PlayerData.customCardsDeck, PlayerData.IconIndex, PlayerData.FavoriteHero,
            PlayerData.ActionCardBack, PlayerData.FTUE_HasCompletedIntroTutorials, PlayerData.FTUE_HasBeenGuidedToFirstGame,
            PlayerData.FTUE_HasCompletedDeckTutorial, onSuccess);
    }

    public void SavePlayerData(
        int xp, int level, IReadOnlyList<byte> customCardsDeck, int iconIndex, byte favoriteHero, string actionCardBack,
        bool FTUE_hasCompletedIntroTutorials, bool FTUE_hasBeenGuidedToFirstGame, bool FTUE_hasCompletedDeckTutorial,
        Action<HxServerData>? onSuccess)
    {
        const string tag = "Saving Player Data";
        var save = Durable(AccountEvents.SavePlayer).Set("xp", xp).Set("level", level)
            .Set("customCardsDeck", NumberList(customCardsDeck.Select(static kind => (int)kind)))
            .Set("icon", iconIndex).Set("favoriteHero", favoriteHero).Set("actionCardBack", actionCardBack)
            .Set("speechBubbleIndexesActive", NumberList(SpeechBubbleManager.IndexesActive))
            .Set("FTUE_hasCompletedIntroTutorials", FTUE_hasCompletedIntroTutorials)
            .Set("FTUE_hasBeenGuidedToFirstGame", FTUE_hasBeenGuidedToFirstGame)
            .Set("FTUE_hasCompletedDeckTutorial", FTUE_hasCompletedDeckTutorial);
        // What changes from here on is not in this save.
        var policy = PlayerData.shouldSavePlayerData;
        policy?.isDirty = false;
        Send(save, reply => OnResponseRecieved(reply, tag, () => policy?.isDirty = true, () =>
        {
            policy?.Reset(xp, level);
            onSuccess?.Invoke(new HxServerData(reply.ScriptData ?? []));
        }));
    }

    private static string NumberList(IEnumerable<int> numbers) =>
        new JsonArray([.. numbers.Select(static number => (JsonNode)number)]).ToJsonString();
}
