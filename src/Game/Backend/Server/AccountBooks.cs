using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Backend;

/// <summary>What the server tells of the account after it has changed more than the game can work out itself: balances, sacks, new belongings.</summary>
public static class AccountBooks
{
    /// <summary>Believes the server. What the player sees of chips and gold follows when they are shown where they come from.</summary>
    public static void Adopt(JsonObject? scriptData)
    {
        if (scriptData is null) return;
        var data = new HxServerData(scriptData);
        if (data.GetInt("chipsCompare") is { } chips) PlayerData.currency.chips?.CompareWithServerCachedVal(chips, fixIfNotSame: true);
        if (data.GetInt("goldCompare") is { } gold) PlayerData.currency.gold?.CompareWithServerCachedVal(gold, fixIfNotSame: true);
        if (scriptData["sacksOwned"] is { } owned) HxServerVirtualGoods.LoadOwnedSacks(owned.AsObject());
        if (data.GetInt("grantedGold") is { } worth) PlayerData.currency.gold?.ModifyVisualValue(worth);
        foreach (var good in scriptData["grantedGoods"]?.AsArray() ?? []) Present(good!.GetValue<string>());
    }

    /// <summary>The player had no say in which card or hero it is, and is shown.</summary>
    private static void Present(string shortCode)
    {
        var item = HxServerVirtualGoods.ItemOf(shortCode);
        var kind = shortCode.Split('_')[0];
        if (item < 0 || !HxServerVirtualGoods.Unlock(kind, item)) return;
        if (kind == HxServerVirtualGoods.HeroPrefix) NotificationCenter.Post(NotificationType.ShowHeroAcquired, (byte)item);
        else if (kind == HxServerVirtualGoods.ActionCardPrefix) Interface.Get<UnlockedCardDialog>().Show((CardType)item);
    }
}
