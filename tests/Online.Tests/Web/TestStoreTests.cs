using System.Text.Json.Nodes;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Store;
using Microsoft.AspNetCore.Builder;

namespace Faceoff.Online.Tests.Web;

public sealed class TestStoreTests : IAsyncLifetime, IStoreListener
{
    private static readonly string[] ids = ["gold_common", "chips_vip", "saloon"];

    private readonly TestFolder folder = new();
    private readonly List<string> events = [];
    private readonly List<StorePurchase> delivered = [];
    private WebApplication service = null!;
    private Uri address = null!;

    public async ValueTask InitializeAsync()
    {
        service = OnlineService.Build(folder.Settings);
        await service.StartAsync();
        address = new Uri(service.Urls.First());
    }

    public async ValueTask DisposeAsync()
    {
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
        folder.Dispose();
    }

    [Fact]
    public void A_purchase_comes_again_until_it_is_confirmed_and_is_credited_once()
    {
        using (var store = Open())
        {
            Assert.Null(store.Product("saloon"));
            var product = store.Product("gold_common")!;
            Assert.Equal("EUR 0.99", product.PriceText);
            store.InitiatePurchase(product);
            Until(store, () => delivered.Count == 1);
        }

        using (var next = Open())
        {
            Until(next, () => delivered.Count == 2);
            Assert.Equal(delivered[0].TransactionId, delivered[1].TransactionId);
            next.ConfirmPendingPurchase(delivered[1]);
        }

        using var game = new TestGame(address, Path.Combine(folder.Path, "game"));
        game.Ask(new DeviceAuthentication());
        Assert.Equal("""{"gold":100}""", game.Ask(Validation(delivered[0])).CurrenciesAdded.ToJsonString());
        Assert.Equal("5", game.Ask(Validation(delivered[1])).Errors!["verificationError"]!.GetValue<string>());
        Assert.Empty(Directory.GetFiles(StoreFolder));
    }

    [Fact]
    public async Task Without_a_service_nothing_is_sold()
    {
        using var store = Open();
        await service.StopAsync(TestContext.Current.CancellationToken);
        store.InitiatePurchase(store.Product("chips_vip")!);
        Until(store, () => events.Contains("failed chips_vip"));
        Assert.Empty(Directory.GetFiles(StoreFolder));

        using var closed = new TestStoreClient(address, StoreFolder);
        closed.Initialize(ids, this);
        Until(closed, () => events.Contains("closed"));
    }

    void IStoreListener.OnInitialized() => events.Add("open");

    void IStoreListener.OnInitializeFailed(string reason) => events.Add("closed");

    void IStoreListener.ProcessPurchase(StorePurchase purchase) => delivered.Add(purchase);

    void IStoreListener.OnPurchaseFailed(StoreProduct product, string reason) => events.Add($"failed {product.Id}");

    private string StoreFolder => Path.Combine(folder.Path, "store");

    private static GooglePlayPurchase Validation(StorePurchase purchase)
    {
        var payload = JsonNode.Parse(JsonNode.Parse(purchase.Receipt)!["Payload"]!.GetValue<string>())!;
        return new GooglePlayPurchase(payload["signature"]!.GetValue<string>(), payload["json"]!.GetValue<string>());
    }

    private static void Until(TestStoreClient store, Func<bool> holds)
    {
        for (var end = DateTime.UtcNow.AddSeconds(30); !holds(); Thread.Sleep(5))
        {
            Assert.True(DateTime.UtcNow < end, "The store said nothing within 30 seconds.");
            store.Dispatch();
        }
    }

    private TestStoreClient Open()
    {
        var opened = events.Count;
        var store = new TestStoreClient(address, StoreFolder);
        store.Initialize(ids, this);
        Until(store, () => events.Count > opened);
        return store;
    }
}
