namespace Faceoff.GameCore.Economy;

/// <summary>Makes the purchaser that fits the machine and its store.</summary>
public static class PurchaserFactory
{
    /// <summary>Without a store, only developers can get packs.</summary>
    public static Purchaser ManufacturePurchaser() =>
        OnlineServices.Instance.Store is null && DeveloperTools.IsArmed ? new EditorPurchaser()
        : OperatingSystem.IsIOS() ? new IosPurchaser()
        : new AndroidPurchaser();
}
