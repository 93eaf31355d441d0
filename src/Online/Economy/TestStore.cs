/*
 * Sells packs without payment by issuing receipts that ReceiptDesk can verify, since both use
 * StoreKey. Sell returns null for an unknown product. The caller's Guid becomes the order id, so
 * selling twice with one Guid gives receipts of which only one can be credited.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Economy;

/// <summary>A store for tests, which sells packs for nothing. The service credits its receipts like those of a real store.</summary>
internal sealed class TestStore(GameContent content, StoreKey key, TimeProvider clock) : ITestStore
{
    /// <summary>
    /// An amount of 5000 chips is shown as "5,000 chips", whatever the server's culture.
    /// </summary>
    public Task<List<StoreProduct>> Products() => Task.FromResult<List<StoreProduct>>([.. content.Prices.Packs.Select(pack => new StoreProduct(
        pack.Key, string.Create(CultureInfo.InvariantCulture, $"{pack.Value.Amount:n0} {Prices.CurrencyOf(pack.Key)}"), pack.Value.Price, content.Prices.Money))]);

    public Task<string?> Sell(string product, Guid order) => Task.FromResult(content.Prices.Packs.ContainsKey(product) ? Receipt(product, order) : null);

    private string Receipt(string product, Guid order)
    {
        var orderId = order.ToString("N");
        var details = new JsonObject { ["orderId"] = orderId, ["productId"] = product, ["purchaseTime"] = clock.GetUtcNow().ToUnixTimeMilliseconds() };
        // The signature holds for this exact text, so it is nested as a string, not as an object
        // that could be written differently.
        var signed = details.ToJsonString();
        var payload = new JsonObject { ["json"] = signed, ["signature"] = key.Sign(signed) };
        var receipt = new JsonObject { ["Store"] = "TestStore", ["TransactionID"] = orderId, ["Payload"] = payload.ToJsonString() };
        return receipt.ToJsonString();
    }
}
