/*
 * Sells one kind of good per order: Buy makes all its checks before it takes the gold and adds the
 * goods, so a refused order changes nothing.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Sells goods for gold.</summary>
public sealed class GoodsShop(GameContent content)
{
    private const int MostAtOnce = 1000;

    public JsonObject Buy(AccountWork work, BuyVirtualGoods order)
    {
        if (order.CurrencyShortCode != Wallet.Gold) throw new RefusedException(AccountErrors.Unknown, "Goods are sold for gold.");
        if (!content.GoodsPrices.TryGetValue(order.ShortCode, out var price) || order.Quantity is < 1 or > MostAtOnce)
            throw new RefusedException(AccountErrors.Unknown, "There is no such thing to buy.");
        // Only sacks can be bought several at a time or again. Anything else is sold singly, and
        // only while the player has none; a price below 1 means that it isn't for sale.
        if (price < 1 || (!Goods.IsSack(order.ShortCode) && (order.Quantity > 1 || Belongings.Count(work, order.ShortCode) > 0)))
            throw new RefusedException(AccountErrors.State, "The player owns it already.");

        // Multiplied as long, since an int could overflow: a price of 3,000,000 times 1,000 is
        // 3,000,000,000.
        var cost = (long)price * order.Quantity;
        if (Wallet.Balance(work, Wallet.Gold) < cost) throw new RefusedException(AccountErrors.Funds, "Too little gold.");

        Wallet.Change(work, Wallet.Gold, -cost, $"bought {order.ShortCode}");
        Belongings.Add(work, order.ShortCode, order.Quantity);
        return new JsonObject
        {
            ["boughtItems"] = new JsonArray(new JsonObject { ["shortCode"] = order.ShortCode, ["quantity"] = order.Quantity }),
            ["currencyShortCode"] = Wallet.Gold,
            ["currencyConsumed"] = cost,
        };
    }
}
