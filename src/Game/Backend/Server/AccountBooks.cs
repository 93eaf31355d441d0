using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>Takes over what the service's replies say of the account: balances, sacks and new belongings.</summary>
public static class AccountBooks
{
    /// <summary>
    /// Takes over the balances that come with every reply. Call this after adding the request's own change, which would otherwise be added twice.
    /// </summary>
    public static void Settle(AccountReply reply)
    {
        // While the account is being loaded, ignore the reply's balances: the account brings its own.
        if (BackendManager.Instance.eventHandler.userRequests.IsLoading) return;
        if (Balance(CurrencyDataChips.Code) is { } chips) PlayerData.currency.chips?.Settle(chips);
        if (Balance(CurrencyDataGold.Code) is { } gold) PlayerData.currency.gold?.Settle(gold);

        int? Balance(string currency) => reply.Currencies[currency]?.GetValue<int>();
    }

    /// <summary>
    /// Adds the contents of a sack or reward to the game's copy of the account: sacks, cards and heroes, or gold if the player has all cards or heroes.
    /// </summary>
    public static void Adopt(JsonObject? scriptData)
    {
        if (scriptData is null) return;
        var data = new HxServerData(scriptData);
        if (scriptData["sacksOwned"] is { } owned) HxServerVirtualGoods.LoadOwnedSacks(owned.AsObject());
        if (data.GetInt("grantedGold") is { } worth) PlayerData.currency.gold?.Adopt(worth);
        foreach (var good in scriptData["grantedGoods"]?.AsArray() ?? []) Present(good!.GetValue<string>());
    }

    /// <summary>Unlocks a card or hero, and shows it once the player is away from the table.</summary>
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
