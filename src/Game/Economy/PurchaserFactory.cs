namespace Faceoff.GameCore.Economy;

/// <summary>Makes the purchaser that fits the machine and its store.</summary>
public static class PurchaserFactory
{
    /// <summary>Returns the purchaser for this operating system. Developers without a store get one that gives packs away.</summary>
    public static Purchaser ManufacturePurchaser() =>
        OnlineServices.Instance.Store is null && DeveloperTools.IsArmed ? new EditorPurchaser()
        : OperatingSystem.IsIOS() ? new IosPurchaser()
        : new AndroidPurchaser();
}
