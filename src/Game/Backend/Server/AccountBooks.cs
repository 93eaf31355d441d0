using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>What the server tells of the account beside its answer: the balances, sacks, and new belongings.</summary>
public static class AccountBooks
{
    /// <summary>
    /// Takes in the balances that come with every answer, once whoever asked has counted what came of it. The player may be in the same account on another
    /// machine, too.
    /// </summary>
    public static void Settle(AccountReply reply)
    {
        // An account that is on its way brings purses of its own.
        if (BackendManager.Instance.eventHandler.userRequests.IsLoading) return;
        if (Balance(CurrencyDataChips.Code) is { } chips) PlayerData.currency.chips?.Settle(chips);
        if (Balance(CurrencyDataGold.Code) is { } gold) PlayerData.currency.gold?.Settle(gold);

        int? Balance(string currency) => reply.Currencies[currency]?.GetValue<int>();
    }

    /// <summary>Takes in what a sack or a reward has brought beside chips and gold.</summary>
    public static void Adopt(JsonObject? scriptData)
    {
        if (scriptData is null) return;
        var data = new HxServerData(scriptData);
        if (scriptData["sacksOwned"] is { } owned) HxServerVirtualGoods.LoadOwnedSacks(owned.AsObject());
        if (data.GetInt("grantedGold") is { } worth) PlayerData.currency.gold?.Adopt(worth);
        foreach (var good in scriptData["grantedGoods"]?.AsArray() ?? []) Present(good!.GetValue<string>());
    }

    /// <summary>The player had no say in which card or hero it is, and is shown.</summary>
    private static void Present(string shortCode)
    {
        var item = HxServerVirtualGoods.ItemOf(shortCode);
        var kind = shortCode.Split('_')[0];
        if (item < 0 || !HxServerVirtualGoods.Unlock(kind, item)) return;
        MenuManager.WhenAwayFromTable(Show);

        void Show()
        {
            if (kind == HxServerVirtualGoods.HeroPrefix) NotificationCenter.Post(NotificationType.ShowHeroAcquired, (byte)item);
            else if (kind == HxServerVirtualGoods.ActionCardPrefix) Interface.Get<UnlockedCardDialog>().Show((CardType)item);
        }
    }
}
