using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>Hands out packs for nothing, for developers who run the game without a store.</summary>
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

        // There is no receipt that the service could credit, so the game asks for the sum itself.
        currency.TryModifyVisualAndServer(amount, isCredited =>
        {
            if (isCredited) NotificationCenter.Post(NotificationType.PurchaseSuccessful, productId);
            else TellFailure();
        });
    }

    protected override void ProcessPurchaseOnThisPlatform(StorePurchase purchase) { }
}
