/*
 * Sends a purchase to the account service and hands the caller one HxServerVirtualGoodsData either
 * way, built from the reply's errors or from what was bought.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Buys what the player can own: heroes, action cards, speech bubbles and sacks.</summary>
public sealed class VirtualGoodsBackendRequest : AbstractBackendRequset
{
    public void VGoodRequest(string key, int quantity, string currencyShortCode, Action<HxServerVirtualGoodsData> onResponse) =>
        Send(new BuyVirtualGoods(key, currencyShortCode, quantity), reply => OnResponseRecieved(
            reply, "Buying " + key, () => onResponse(new(reply.Errors!.ToJsonString())), () => onResponse(Bought(reply))));

    private static HxServerVirtualGoodsData Bought(AccountReply reply)
    {
        // Reports just the last item if the reply lists several; an empty list gives an empty
        // record, and so a quantity of 0.
        var last = new HxServerData(reply.BoughtItems.LastOrDefault() as JsonObject ?? []);
        return new(last.GetString("shortCode"), last.GetInt("quantity") ?? 0, reply.CurrencyShortCode, (int)reply.CurrencyConsumed);
    }
}
