namespace Faceoff.GameCore.Economy;

/// <summary>Creates the object that handles purchases in this machine's store.</summary>
public static class PurchaserFactory
{
    /// <summary>Returns the purchaser for this system, or one that gives packs away to developers without a store.</summary>
    public static Purchaser ManufacturePurchaser() =>
        OnlineServices.Instance.Store is null && DeveloperTools.IsArmed ? new EditorPurchaser()
        : OperatingSystem.IsIOS() ? new IosPurchaser()
        : new AndroidPurchaser();
}
