using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>Hands out packs for free, for developers who run the game without a store.</summary>
public sealed class EditorPurchaser : Purchaser
{
    protected override IReadOnlyDictionary<int, string> ValidationErrorReports { get; } = new Dictionary<int, string>();

    public override void BuyProductID(string productId)
    {
        var isGold = productId.Contains(CurrencyDataGold.Code, StringComparison.Ordinal);
        AbstractCurrencyData? currency = isGold ? PlayerData.currency.gold : PlayerData.currency.chips;
        var amount = GetGoldValueForCurrecyPackId(productId);
        if (currency is null || amount < 1)
        {
            TellFailure();
            return;
        }

        // Without a store's receipt, the service can't credit the pack: request its chips or gold directly.
        currency.TryModifyVisualAndServer(amount, isCredited =>
        {
            if (isCredited) NotificationCenter.Post(NotificationType.PurchaseSuccessful, productId);
            else TellFailure();
        });
    }

    protected override void ProcessPurchaseOnThisPlatform(StorePurchase purchase) { }
}
