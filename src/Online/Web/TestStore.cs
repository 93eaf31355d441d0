using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Web;

/// <summary>Sells packs for nothing, where no real store can be had. Its receipts are as good as those of a real one.</summary>
internal sealed class TestStore(GameContent content, StoreKey key, TimeProvider clock)
{
    public List<StoreProduct> Products() => [.. content.Prices.Packs.Select(pack => new StoreProduct(
        pack.Key, string.Create(CultureInfo.InvariantCulture, $"{pack.Value.Amount:n0} {Prices.CurrencyOf(pack.Key)}"), pack.Value.Price, content.Prices.Money))];

    /// <summary>Signs the same order as often as it is asked: it is credited only once.</summary>
    public IResult Sell(string product, Guid order)
    {
        if (!content.Prices.Packs.ContainsKey(product))
            return Results.NotFound();
        var orderId = order.ToString("N");
        var details = new JsonObject { ["orderId"] = orderId, ["productId"] = product, ["purchaseTime"] = clock.GetUtcNow().ToUnixTimeMilliseconds() };
        var signed = details.ToJsonString();
        var payload = new JsonObject { ["json"] = signed, ["signature"] = key.Sign(signed) };
        var receipt = new JsonObject { ["Store"] = "TestStore", ["TransactionID"] = orderId, ["Payload"] = payload.ToJsonString() };
        return Results.Text(receipt.ToJsonString(), "application/json");
    }
}
