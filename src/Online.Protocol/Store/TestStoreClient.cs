using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Protocol.Store;

/// <summary>
/// A store for tests, which behaves like a real one, but costs nothing. Each purchase is stored in a file before it is paid and until it is confirmed, so that
/// none is lost if the game is killed.
/// </summary>
public sealed class TestStoreClient : IStore
{
    private const string Pending = ".purchase";

    private readonly ConcurrentQueue<Action> arrived = new();
    private readonly Dictionary<string, StoreProduct> products = [];
    private readonly ITestStore store;
    private readonly string folder;
    private IStoreListener? listener;

    /// <param name="folder">The folder with the files of the purchases.</param>
    public TestStoreClient(ITestStore store, string folder)
    {
        this.store = store;
        this.folder = folder;
        Directory.CreateDirectory(folder);
    }

    public void Initialize(IReadOnlyCollection<string> productIds, IStoreListener listener)
    {
        this.listener = listener;
        _ = Task.Run(async () =>
        {
            try
            {
                var sold = await store.Products();
                arrived.Enqueue(() => Open(sold.Where(product => productIds.Contains(product.Id))));
            }
            catch (HttpRequestException exception) when (exception.StatusCode == HttpStatusCode.NotFound)
            {
                // This service has no store. That is normal, and no fault to report.
            }
            catch (Exception exception) when (IsTrouble(exception))
            {
                arrived.Enqueue(() => listener.OnInitializeFailed(exception.Message));
            }
        });
    }

    public StoreProduct? Product(string id) => products.GetValueOrDefault(id);

    public void InitiatePurchase(StoreProduct product)
    {
        var order = Guid.NewGuid();
        try
        {
            PrivateFile.Write(FileOf(order), Encoding.UTF8.GetBytes(product.Id));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            arrived.Enqueue(() => listener?.OnPurchaseFailed(product, exception.Message));
            return;
        }

        Pay(product, order, isNew: true);
    }

    public void ConfirmPendingPurchase(StorePurchase purchase) => Forget(Path.Combine(folder, purchase.TransactionId + Pending));

    public void Dispatch()
    {
        while (arrived.TryDequeue(out var report)) report();
    }

    /// <summary>Drops waiting answers. Their purchases are delivered after the next start.</summary>
    public void Dispose() => arrived.Clear();

    private static bool IsTrouble(Exception exception) =>
        exception is HttpRequestException or OperationCanceledException or System.Text.Json.JsonException;

    /// <summary>Deletes a purchase's file. If that fails, the purchase comes again after the next start, but the service credits it only once.</summary>
    private static void Forget(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // If the file can't be deleted, its purchase is sent again, but the service credits it only once.
        }
    }

    private string FileOf(Guid order) => Path.Combine(folder, order.ToString("N") + Pending);

    private void Open(IEnumerable<StoreProduct> sold)
    {
        products.Clear();
        foreach (var product in sold) products.Add(product.Id, product);
        listener?.OnInitialized();

        foreach (var file in Directory.GetFiles(folder, "*" + Pending))
        {
            if (Guid.TryParse(Path.GetFileNameWithoutExtension(file), out var order) && Product(File.ReadAllText(file)) is { } product)
                Pay(product, order, isNew: false);
        }
    }

    private void Pay(StoreProduct product, Guid order, bool isNew) => Task.Run(async () =>
    {
        try
        {
            var receipt = await store.Sell(product.Id, order) ?? throw new HttpRequestException("The store no longer sells this.");
            var purchase = new StorePurchase(product, order.ToString("N"), receipt);
            arrived.Enqueue(() => listener?.ProcessPurchase(purchase));
        }
        catch (Exception exception) when (IsTrouble(exception))
        {
            // After an error, give up only a new purchase, which isn't paid yet. A purchase from an earlier run is tried again after the next start.
            if (isNew) arrived.Enqueue(() => Fail(product, order, exception.Message));
        }
    });

    private void Fail(StoreProduct product, Guid order, string reason)
    {
        Forget(FileOf(order));
        listener?.OnPurchaseFailed(product, reason);
    }
}
