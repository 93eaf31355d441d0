using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;

namespace Faceoff.Online.Web;

/// <summary>Sells packs for nothing, where no real store can be had. Its receipts are as good as those of a real one.</summary>
internal sealed class TestStore(GameContent content, StoreKey key, TimeProvider clock)
{
    public IResult Sell(string product)
    {
        if (!content.Prices.Packs.ContainsKey(product))
            return Results.NotFound();
        var orderId = $"TEST-{Guid.NewGuid():N}";
        var order = new JsonObject { ["orderId"] = orderId, ["productId"] = product, ["purchaseTime"] = clock.GetUtcNow().ToUnixTimeMilliseconds() };
        var signed = order.ToJsonString();
        var payload = new JsonObject { ["json"] = signed, ["signature"] = key.Sign(signed) };
        var receipt = new JsonObject { ["Store"] = "TestStore", ["TransactionID"] = orderId, ["Payload"] = payload.ToJsonString() };
        return Results.Text(receipt.ToJsonString(), "application/json");
    }
}
