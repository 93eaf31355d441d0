/*
 * Checks the test store's client against a live service: when a purchase is delivered, credited,
 * refused or forgotten. The class is also the client's listener, so callbacks end up in two lists,
 * and the tests wait on these lists while Dispatch runs. Clients of one test share a folder,
 * through which an unconfirmed purchase outlives the client that made it.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Store;
using Microsoft.AspNetCore.Builder;

namespace Faceoff.Online.Tests.Web;

public sealed class TestStoreTests : IAsyncLifetime, IStoreListener
{
    private static readonly string[] Ids = ["gold_common", "chips_vip", "saloon"];

    private readonly TestFolder folder = new();
    private readonly List<string> events = [];
    /// <summary>
    /// A purchase that is delivered again is added again, so one transaction can be in here twice.
    /// </summary>
    private readonly List<StorePurchase> delivered = [];
    private WebApplication service = null!;
    private Uri address = null!;

    public async ValueTask InitializeAsync()
    {
        service = OnlineService.Build(folder.Settings);
        await service.StartAsync();
        // The settings ask for port 0, so the real port is known only once the service listens.
        address = new Uri(service.Urls.First());
    }

    public async ValueTask DisposeAsync()
    {
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
        // The folder goes last, as the service works in it until it has stopped.
        folder.Dispose();
    }

    [Fact]
    public async Task A_purchase_comes_again_until_it_is_confirmed_and_is_credited_once()
    {
        using (var store = await Open())
        {
            Assert.Null(store.Product("saloon"));
            var product = store.Product("gold_common")!;
            Assert.Equal("EUR 0.99", product.PriceText);
            store.InitiatePurchase(product);
            // This client is disposed without confirming, which leaves the purchase pending for
            // the next one.
            await Patience.Until(() => delivered.Count == 1, store.Dispatch);
        }

        using (var next = await Open())
        {
            // This client buys nothing, so the second delivery can only be the pending purchase.
            await Patience.Until(() => delivered.Count == 2, next.Dispatch);
            Assert.Equal(delivered[0].TransactionId, delivered[1].TransactionId);
            next.ConfirmPendingPurchase(delivered[1]);
        }

        using var game = new TestGame(address, Path.Combine(folder.Path, "game"));
        await game.Ask(new DeviceAuthentication());
        Assert.Equal("""{"gold":100}""", (await game.Ask(Validation(delivered[0]))).CurrenciesAdded.ToJsonString());
        // Both receipts are for one transaction: the first adds 100 gold, the second gets only an
        // error.
        Assert.Equal("5", (await game.Ask(Validation(delivered[1]))).Errors!["verificationError"]!.GetValue<string>());
        Assert.Empty(Directory.GetFiles(StoreFolder));
    }

    /// <summary>On Windows, a virus scanner can keep the purchase's file open.</summary>
    [Fact]
    public async Task A_purchase_whose_file_stays_is_confirmed_all_the_same()
    {
        using var store = await Open();
        // A directory can't be deleted as a file, so it acts like a file that is held open.
        Directory.CreateDirectory(Path.Combine(StoreFolder, "held.purchase"));
        Assert.Null(Record.Exception(() => store.ConfirmPendingPurchase(new StorePurchase(store.Product("gold_common")!, "held", ""))));
    }

    [Fact]
    public async Task Without_a_service_nothing_is_sold()
    {
        using var store = await Open();
        // Stopped only now, because the product comes from a client that has opened.
        await service.StopAsync(TestContext.Current.CancellationToken);
        store.InitiatePurchase(store.Product("chips_vip")!);
        await Patience.Until(() => events.Contains("failed chips_vip"), store.Dispatch);
        Assert.Empty(Directory.GetFiles(StoreFolder));

        using var closed = new TestStoreClient(new HttpTestStore(address), StoreFolder);
        closed.Initialize(Ids, this);
        await Patience.Until(() => events.Contains("closed"), closed.Dispatch);
    }

    /// <summary>Without a file, the purchase would be lost if the game were killed.</summary>
    [Fact]
    public async Task What_cannot_be_written_down_is_not_sold()
    {
        using var store = await Open();
        // This throws unless the folder exists and is empty, so the client must have created it by
        // now.
        Directory.Delete(StoreFolder);
        store.InitiatePurchase(store.Product("chips_vip")!);
        // One Dispatch without waiting: the failure must be known by then.
        store.Dispatch();
        Assert.Equal("failed chips_vip", events[^1]);
    }

    void IStoreListener.OnInitialized() => events.Add("open");

    void IStoreListener.OnInitializeFailed(string reason) => events.Add("closed");

    /// <summary>
    /// Only records the purchase; it stays pending until a test confirms it.
    /// </summary>
    void IStoreListener.ProcessPurchase(StorePurchase purchase) => delivered.Add(purchase);

    void IStoreListener.OnPurchaseFailed(StoreProduct product, string reason) => events.Add($"failed {product.Id}");

    private string StoreFolder => Path.Combine(folder.Path, "store");

    private static GooglePlayPurchase Validation(StorePurchase purchase)
    {
        // Payload is a string that holds JSON itself, hence two parses.
        var payload = JsonNode.Parse(JsonNode.Parse(purchase.Receipt)!["Payload"]!.GetValue<string>())!;
        return new GooglePlayPurchase(payload["signature"]!.GetValue<string>(), payload["json"]!.GetValue<string>());
    }

    private async Task<TestStoreClient> Open()
    {
        // A second client in the same test finds events from the first, so only a higher count
        // shows that this one has answered.
        var opened = events.Count;
        var store = new TestStoreClient(new HttpTestStore(address), StoreFolder);
        store.Initialize(Ids, this);
        await Patience.Until(() => events.Count > opened, store.Dispatch);
        return store;
    }
}
