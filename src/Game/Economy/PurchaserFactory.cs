namespace Faceoff.GameCore.Economy;

/// <summary>Makes the purchaser that fits the machine and its store.</summary>
public static class PurchaserFactory
{
    public static Purchaser ManufacturePurchaser() =>
        OnlineServices.Instance.Store is null ? new EditorPurchaser() : OperatingSystem.IsIOS() ? new IosPurchaser() : new AndroidPurchaser();
}
