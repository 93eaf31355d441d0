using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <content>Loads the account, and replaces everything that the game knows of the player.</content>
public sealed partial class UserBackendRequests
{
    private const int SessionsBetweenInvitations = 3;

    /// <summary>Whether the account was ever connected to the social network.</summary>
    public bool HasPreviouslyConnectedFaceBookAccount { get; private set; }

    /// <summary>The user name of the loaded account; empty if it has none.</summary>
    public string UserName { get; private set; } = "";

    /// <summary>Whether an account has been loaded in this run.</summary>
    public bool HasFinishedLoadingPlayerData { get; private set; }

    /// <summary>Whether an account was requested and isn't loaded yet.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>Loads the account of the player who is logged in. If that fails, a dialog lets the player try again.</summary>
    public void FetchUserDetails()
    {
        IsLoading = true;
        var isOutdated = HxServerManager.Instance.BeginAttempt();
        TableChips.Instance.SettleBeforeAccountLoad();
        Send(new AccountDetails(), reply => OnAnswered(reply, isOutdated));
    }

    private void OnAnswered(AccountReply reply, Func<bool> isOutdated)
    {
        IAPShop.OnAccountAnswered();
        OnResponseRecieved(reply, "Account Details", OnFailed, () =>
        {
            try
            {
                Load(reply);
            }
            catch (Exception exception)
            {
                // Catch every error: otherwise the menus would wait for the account for ever.
                HxDebug.LogError("The account cannot be read: " + exception);
                OnFailed();
                return;
            }

            IsLoading = false;
            HasFinishedLoadingPlayerData = true;
            NotificationCenter.Post(NotificationType.RefreshPlayerData);
        });

        void OnFailed() => HxServerManager.Instance.AskUnlessDisconnected(() => HxServerManager.ShowRetryDialog(FetchUserDetails, isOutdated));
    }

    private void Load(AccountReply reply)
    {
        UserName = reply.UserName;
        PlayerData.SyncNameFromServer(reply.DisplayName);
        var currencies = new HxServerData(reply.Currencies);
        var (chips, gold) = (Required(currencies.GetInt(CurrencyDataChips.Code)), Required(currencies.GetInt(CurrencyDataGold.Code)));
        HxDebug.LogSF("Account Details Found Data...{0},{1}", chips, gold);
        PlayerData.SyncCurrenciesFromServer(chips, gold);
        LoadPlayerFromServer(reply);
        HxPrefs.Instance.Save();
    }

    private void LoadPlayerFromServer(AccountReply reply)
    {
        var scriptData = new HxServerData(reply.ScriptData ?? []);
        var player = scriptData.ContainsKey("playerData") ? scriptData.GetHxServerData("playerData") : null;
        LoadLanguage(scriptData.GetString("language"));
        HeroBustManager.weekNumber = Required(scriptData.GetInt("w"));

        // Take over the level first, as it decides which cards are unlocked.
        PlayerData.SyncProgressFromServer(player?.GetInt("xp") ?? 0, player?.GetInt("level") ?? 1);
        HxServerManager.Instance.virtualGoods.Init(
            reply.VirtualGoods.ToJsonString(), scriptData.GetString("virtualGoodsAllData"), scriptData.GetString("virtualGoodsCurrancyPacks"),
            scriptData.GetString("sackProbabilityData"));
        if (scriptData.ContainsKey("openingSack")) IAPShop.Instance.sackManager.SackWasLost(new(scriptData.GetHxServerData("openingSack")));

        HxServerManager.Instance.speechBubbles.Init(
            SpeechBubbleDataExtraction(scriptData), player is null ? null : [.. ParseArray<int>(player, "speechBubbleIndexesActive")],
            player?.GetInt("maxActiveSpeechBubbles"));
        // Take the day of the last visit from the account: the day on this machine may be outdated, or another player's.
        if (player?.GetInt("lastDay") is { } lastDay) AchievementsAndMissionsManager.LastDayLoggedIn = lastDay;
        AchievementsAndMissionsManager.Instance.Init(
            ServerAchievement.ReadAll(List(scriptData, "allAchievements")),
            player?.ContainsKey("achievementsProgression") is true ? player.GetHxServerData("achievementsProgression") : new(),
            player is null ? [] : ParseArray<string>(player, "achievementsClaimed"), player?.GetString("currentMission") ?? "");
        BackendManager.Instance.timeBasedEventHandler.SyncTime(scriptData.GetLong("serverTicks") ?? throw new KeyNotFoundException("serverTicks"));
        LocalNotificationsManager.Instance.ReSetUpLocalNotificationsForIOS();
        LoadProfile(player);
    }

    private void LoadProfile(HxServerData? player)
    {
        if (player is null)
        {
            HxDebug.Log("playerData not found... Creating a new one");
            PlayerData.FTUEPlayerData();
            return;
        }

        PlayerData.ExtractFromServerData(player);
        // Save the day at once, so that a second start today doesn't count as another visit.
        if (player.GetInt("lastDay") != AchievementsAndMissionsManager.LastDayLoggedIn) PlayerData.shouldSavePlayerData?.InstantSave();
        HasPreviouslyConnectedFaceBookAccount = player.GetBool("hasPreviouslyConnectedFaceBookAccount") ?? HasPreviouslyConnectedFaceBookAccount;
        MOBILE_checkEnticeToFaceBook();
    }

    private static void LoadLanguage(string language)
    {
        HxDebug.Log("Setting Language...");
        if (language is "" or "undefined" || language == SupportedLanguage.Unknown.key) LanguageManager.SetLanguageFromSystemLangauge(false);
        else LanguageManager.SetLanguage(language, false);
    }

    /// <summary>At every third start of the game, invites a player who has finished the tutorials to connect to the social network.</summary>
    private void MOBILE_checkEnticeToFaceBook()
    {
        if (!FaceBookManager.HasNetwork || FaceBookManager.IsLoggedIn) return;
        if (AnalyticsManager.SessionCount % SessionsBetweenInvitations != 0 || HasPreviouslyConnectedFaceBookAccount) return;
        if (PlayerData.FTUE_HasCompletedIntroTutorials && PlayerData.FTUE_HasCompletedDeckTutorial)
            MenuManager.InstanceIfAny?.enticeToFacebookDialog?.Show();
    }

    private static string[] SpeechBubbleDataExtraction(HxServerData scriptData) =>
        [.. List(scriptData, "speechBubbleData").Select(static bubble => bubble!.ToJsonString())];

    private static JsonArray List(HxServerData record, string key) => record.GetObject(key)?.AsArray() ?? [];

    /// <summary>Reads a list that the account stores as a text. A missing text counts as an empty list.</summary>
    private static T[] ParseArray<T>(HxServerData record, string key) =>
        record.GetString(key) is { Length: > 2 } text ? JsonSerializer.Deserialize<T[]>(text)! : [];

    private static int Required(int? number) => number ?? throw new KeyNotFoundException("The account lacks a number that every account has");
}
