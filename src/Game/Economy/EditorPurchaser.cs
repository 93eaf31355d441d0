using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>Hands out packs at once, for developers who run the game without a store. The service knows nothing of them.</summary>
public sealed class EditorPurchaser : Purchaser
{
    protected override IReadOnlyDictionary<int, string> ValidationErrorReports { get; } = new Dictionary<int, string>();

    public override void BuyProductID(string productId)
    {
        var amount = GetGoldValueForCurrecyPackId(productId);
        var isGold = productId.Contains(CurrencyDataGold.Code, StringComparison.Ordinal);
        HandlePurchase(productId, isGold ? 0 : amount, isGold ? amount : 0);
    }

    protected override void ProcessPurchaseOnThisPlatform(StorePurchase purchase) { }
}
