using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Sells packs of chips and gold for money, and knows all prices. A purchase stays pending in the store until the service has credited or refused its receipt.
/// If the game ends before that, the store delivers the purchase again at the next start.
/// </summary>
public abstract class Purchaser : IStoreListener, IDisposable
{
    /// <summary>The service's error number for a receipt that has already been credited.</summary>
    private const int AlreadyCreditedIndex = 5;

    private readonly IDisposable connectivity;
    private IReadOnlyDictionary<string, int> productIdsToCurrencyCostDict = new Dictionary<string, int>();
    private IReadOnlyDictionary<string, int> currencyPackIdsToCurrencyValueDict = new Dictionary<string, int>();

    protected Purchaser()
    {
        connectivity = NotificationCenter.Hear(NotificationType.ConnectivityChange, OnConnectivityChange);
        InitializePurchasing();
    }

    /// <summary>Whether the store has told what it sells.</summary>
    public bool IsInitialized { get; private set; }

    private static IStore? Store => OnlineServices.Instance.Store;

    /// <summary>The reasons why the service refuses a receipt, by its error numbers.</summary>
    protected abstract IReadOnlyDictionary<int, string> ValidationErrorReports { get; }

    /// <summary>The service's error number for a receipt that couldn't be checked at the moment.</summary>
    protected virtual int NotConfirmedIndex => 3;

    /// <summary>Tells the player that a purchase has failed.</summary>
    public static void ShowPurchaseErrorDialog() => ModalDialogInfo.Tell("purchaseError.title", "purchaseError.text");

    public void GetVirtualGoodsFromBackend(IReadOnlyDictionary<string, int> prices)
    {
        productIdsToCurrencyCostDict = prices;
        NotificationCenter.Post(NotificationType.UpdateIAPPacks);
    }

    public void GetCurrencyPacksFromBackend(IReadOnlyDictionary<string, int> packs)
    {
        currencyPackIdsToCurrencyValueDict = packs;
        NotificationCenter.Post(NotificationType.UpdateIAPPacks);
    }

    /// <summary>Returns the price of an item in gold; -1 if it isn't for sale.</summary>
    public int GetGoldPriceAmountForProductId(string shortCode) => Find(productIdsToCurrencyCostDict, shortCode);

    /// <summary>Returns the chips or gold in a pack; -1 if there is no such pack.</summary>
    public int GetGoldValueForCurrecyPackId(string productId) => Find(currencyPackIdsToCurrencyValueDict, productId);

    /// <summary>Returns the price of a pack as the store writes it; "?" if it isn't known.</summary>
    public string GetMoneyPriceForProductId(string productId) => Store?.Product(productId)?.PriceText ?? "?";

    /// <summary>Buys a pack. The screen is covered until the store and then the service have answered.</summary>
    public virtual void BuyProductID(string productId)
    {
        if (!IsInitialized || Store?.Product(productId) is not { IsAvailable: true } product)
        {
            HxDebug.LogSF("BuyProductID: FAIL. The store is there: {0}. It does not sell {1}", IsInitialized, productId);
            ShowPurchaseErrorDialog();
            return;
        }

        HxDebug.LogSF("Purchasing product asychronously: '{0}'", product.Id);
        if (IAPShop.Order(product.Id)) Store.InitiatePurchase(product);
    }

    public void InitializePurchasing()
    {
        if (!IsInitialized) Store?.Initialize(Enum.GetNames<IAPProduct>(), this);
    }

    void IStoreListener.OnInitialized()
    {
        HxDebug.Log("OnInitialized: PASS");
        IsInitialized = true;
        NotificationCenter.Post(NotificationType.UpdateIAPPacks);
    }

    void IStoreListener.OnInitializeFailed(string reason) => HxDebug.LogWarning("OnInitializeFailed InitializationFailureReason:" + reason);

    /// <summary>Handles a paid purchase, perhaps from an earlier run that ended before it was credited.</summary>
    void IStoreListener.ProcessPurchase(StorePurchase purchase) =>
        MyTween.WaitUntil(CoroutineRunner.Instance, static () => HxServerManager.Instance.HasFinishedLoadingPlayerData, () =>
        {
            MenuManager.throbbler.ValidatePurchase();
            // Doesn't log the receipt, as anybody who has it could claim the pack.
            HxDebug.LogSF("Validating purchase {0}: {1}", purchase.Product.Id, purchase.TransactionId);
            ProcessPurchaseOnThisPlatform(purchase);
        });

    void IStoreListener.OnPurchaseFailed(StoreProduct product, string reason)
    {
        HxDebug.LogWarningSF("OnPurchaseFailed: FAIL. Product: '{0}', PurchaseFailureReason: {1}", product.Id, reason);
        IAPShop.OnOrderAnswered(product.Id);
        TellFailure();
    }

    public void Dispose()
    {
        connectivity.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Sends the receipt to the service, and calls <see cref="OnProcessPurchaseResult"/> with the answer.</summary>
    protected abstract void ProcessPurchaseOnThisPlatform(StorePurchase purchase);

    protected void OnProcessPurchaseResult(StorePurchase purchase, HxServerIAPCurrencyPurchaseData iapData)
    {
        var product = purchase.Product;
        IAPShop.OnOrderAnswered(product.Id);
        if (iapData.Successful)
        {
            Store!.ConfirmPendingPurchase(purchase);
            HandlePurchase(product.Id, iapData.Chips, iapData.Gold);
        }
        else
        {
            PurchaseFailedProcessingAndLogs(purchase, iapData);
            // An already credited pack is no failure.
            if (iapData.ErrorIndex != AlreadyCreditedIndex) TellFailure();
        }

        AnalyticsManager.Instance.IAPTransaction(
            iapData.Successful ? "SUCCESS" : "FAILED", (float)product.Price, product.Title, product.Type, product.Currency, purchase.TransactionId);
    }

    /// <summary>Shows the chips and gold that the service has already credited.</summary>
    protected static void HandlePurchase(string productId, int chipsAdded, int goldAdded)
    {
        NotificationCenter.Post(NotificationType.PurchaseSuccessful, productId);
        HxDebug.LogSF("{0} added {1} chips, {2} gold", productId, chipsAdded, goldAdded);
        PlayerData.currency.chips?.Adopt(chipsAdded);
        PlayerData.currency.gold?.Adopt(goldAdded);
    }

    protected static void TellFailure()
    {
        NotificationCenter.Post(NotificationType.PurchaseFailed);
        ShowPurchaseErrorDialog();
    }

    private static int Find(IReadOnlyDictionary<string, int> amounts, string id)
    {
        if (amounts.TryGetValue(id, out var amount)) return amount;
        HxDebug.LogErrorSF("Could not find currency amount for product ID '{0}'!!!", id);
        return -1;
    }

    /// <summary>Ends a refused purchase. If the service couldn't check the receipt, the store later passes the purchase to the game again.</summary>
    private void PurchaseFailedProcessingAndLogs(StorePurchase purchase, HxServerIAPCurrencyPurchaseData iapData)
    {
        if (iapData.ErrorIndex < 0)
        {
            HxDebug.LogErrorSF("Purchase Failed: {0}", iapData.Log);
            return;
        }

        if (ValidationErrorReports.TryGetValue(iapData.ErrorIndex, out var report)) HxDebug.LogErrorSF("Validation error type: {0}", report);
        else HxDebug.LogErrorSF("Validation Error was unable to find error for Index: {0}", iapData.ErrorIndex);
        if (iapData.ErrorIndex != NotConfirmedIndex) Store!.ConfirmPendingPurchase(purchase);
    }

    private void OnConnectivityChange(Notification note)
    {
        if (!ConnectivityPollManager.Instance.HasInternet || IsInitialized) return;
        HxDebug.Log("Connectivity Changes on Purchaser... initialising again");
        InitializePurchasing();
    }

    /// <summary>Shows buttons with which developers can test a purchase.</summary>
    internal void OnDebugView()
    {
        if (!DebugViewManager.isExpanded) return;
        if (World.Current.Gui.Button("Test Chips IAP")) BuyProductID(nameof(IAPProduct.chips_epic));
        if (World.Current.Gui.Button("Test Nuggets IAP")) BuyProductID(nameof(IAPProduct.gold_epic));
    }
}
