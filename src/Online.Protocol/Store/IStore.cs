namespace Faceoff.Online.Protocol.Store;

/// <summary>
/// The app store as the game sees it. It reports to an <see cref="IStoreListener"/>, always inside <see cref="Dispatch"/>.
/// </summary>
public interface IStore : IDisposable
{
    /// <summary>Asks for the products. Purchases that were never confirmed are delivered again afterwards.</summary>
    void Initialize(IReadOnlyCollection<string> productIds, IStoreListener listener);

    /// <summary>Returns a product by its id; null before the store is initialised, or if it doesn't sell the product.</summary>
    StoreProduct? Product(string id);

    /// <summary>Starts a purchase. The listener is told how it ends.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>Confirms a purchase, so that it is not delivered again.</summary>
    void ConfirmPendingPurchase(StorePurchase purchase);

    /// <summary>Passes the store's answers on to the listener. To be called once a frame.</summary>
    void Dispatch();
}
