namespace Faceoff.Online.Protocol.Store;

/// <summary>Receives the answers of the store. A purchase stays pending until it is confirmed.</summary>
public interface IStoreListener
{
    void OnInitialized();

    void OnInitializeFailed(string reason);

    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(StoreProduct product, string reason);
}
