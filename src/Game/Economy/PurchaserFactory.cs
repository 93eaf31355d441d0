namespace Faceoff.GameCore.Economy;

/// <summary>Creates the object that handles purchases in this machine's store.</summary>
public static class PurchaserFactory
{
    /// <summary>Returns the object that handles purchases on this operating system. Developers without a store get one that gives packs away.</summary>
    public static Purchaser ManufacturePurchaser() =>
        OnlineServices.Instance.Store is null && DeveloperTools.IsArmed ? new EditorPurchaser()
        : OperatingSystem.IsIOS() ? new IosPurchaser()
        : new AndroidPurchaser();
}
