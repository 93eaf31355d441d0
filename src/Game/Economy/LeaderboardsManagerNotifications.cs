using Faceoff.GameCore.Data.Server;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Shows the server's messages about the weekly leaderboards: the player has won a prize, or the week ends soon. A prize stays at the server until the player
/// has answered, so it is offered again if the game ends before.
/// </summary>
public sealed class LeaderboardsManagerNotifications
{
    private static bool IsItalian => World.Current.Localisation.Language == "Italian";

    public static string GetOrdinalNumberSeperator => IsItalian ? " al " : " to ";

    public static string GetOrdinalNumber(long n)
    {
        var number = n.ToString(GameCulture.Numbers);
        if (IsItalian) return number + "o";
        if (n <= 0) return number;
        return number + (n % 100 is 11 or 12 or 13 ? "th" : (n % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });
    }

    public void RegisterToServerCallback()
    {
        var messages = HxServerManager.Instance.callbackHandler;
        messages.RegisterToCallback(HxServerCallbackHandler.WON_LEADERBOARD_REWARD, Notify);
        messages.RegisterToCallback(HxServerCallbackHandler.LEADERBOARD_RESETS_TOMORROW, Notify);
    }

    private static void Notify(HxServerData data)
    {
        var week = Week;
        MenuManager.WhenInMainMenu(() =>
        {
            var isPrize = data.GetString("shortCode") == HxServerCallbackHandler.WON_LEADERBOARD_REWARD;
            // If the leaderboards' week is over by now, drop the message that it ends tomorrow.
            if (isPrize || week == Week) Notify(data, isPrize);
        });
    }

    private static void Notify(HxServerData data, bool isPrize)
    {
        var rank = data.GetInt("rank") ?? 0;
        var group = isPrize ? new LeaderboardRewards(data.GetString("description")).GetRewardGroup(rank) : null;
        // Say how many hours are left, and not when the week ends: that time of day differs from country to country.
        var prizeOrTime = isPrize ? Reward.Describe(group?.rewards ?? []) : World.Current.Localisation.FormatCount("weeklyLeaderboards.hours", HoursLeft);
        var texts = $"weeklyLeaderboards.{data.GetString("shortCode")}";
        var text = World.Current.Localisation.Format(
            texts + ".text", GetOrdinalNumber(rank), GetLeaderboardTextMsgFromAreaAndTableType(data.GetInt("areaIndex") ?? 0, data.GetInt("tableType") ?? 0), prizeOrTime);
        if (group is null) ModalDialogInfo.Tell(texts + ".title", text);
        // Every way to close the dialog claims the prize, so that nobody loses it.
        else _ = new ModalDialogInfo(texts + ".title", text, "button.claim", cancelButtonTextKey: null, onOk: Take, onCancel: Take);

        void Take() => HxServerManager.Instance.leaderboards.TakeReward(Guid.Parse(data.GetString("messageId")), isPaid =>
        {
            if (isPaid) Reward.Show(group.rewards);
        });
    }

    private static DateTimeOffset Now => BackendManager.Instance.timeBasedEventHandler.Now;

    private static int Week => GameWeek.Of(Now);

    private static int HoursLeft => (int)Math.Ceiling((GameWeek.End(Week) - Now).TotalHours);

    private static string GetLeaderboardTextMsgFromAreaAndTableType(int area, int tableType) =>
        World.Current.Localisation.Format(
            "weeklyLeaderboards.board", World.Current.Localisation.Get($"areas.{area}.name"), World.Current.Localisation.Get($"weeklyLeaderboards.type.{tableType}"));
}
