namespace Faceoff.GameCore.Economy;

/// <summary>Knows what everything costs, and what the packs hold that are sold for money.</summary>
public sealed class Purchaser
{
    private IReadOnlyDictionary<string, int> productIdsToCurrencyCostDict = new Dictionary<string, int>();
    private IReadOnlyDictionary<string, int> currencyPackIdsToCurrencyValueDict = new Dictionary<string, int>();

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

    /// <summary>What something costs in gold; -1 when it is not for sale.</summary>
    public int GetGoldPriceAmountForProductId(string shortCode) => Find(productIdsToCurrencyCostDict, shortCode);

    /// <summary>The chips or gold in a pack; -1 when there is no such pack.</summary>
    public int GetGoldValueForCurrecyPackId(string productId) => Find(currencyPackIdsToCurrencyValueDict, productId);

    private static int Find(IReadOnlyDictionary<string, int> amounts, string id)
    {
        if (amounts.TryGetValue(id, out var amount)) return amount;
        HxDebug.LogErrorSF("Could not find currency amount for product ID '{0}'!!!", id);
        return -1;
    }
}
