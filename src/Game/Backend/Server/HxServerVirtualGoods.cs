using System.Globalization;
using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Backend;

/// <summary>Reads from the account which goods the player owns, and what each good costs. Buys goods with gold.</summary>
public sealed class HxServerVirtualGoods
{
    public const string HeroPrefix = "avatar";
    public const string ActionCardPrefix = "actionCard";
    public const string SackPrefix = "sack";
    public const string SpeechBubblePrefix = "speechBubble";

    /// <summary>Reads the part of the account that is about goods. All four texts are JSON objects.</summary>
    /// <param name="ownedGoods">How many of each good the player owns, by short code.</param>
    /// <param name="prices">The price of each good in gold, by short code.</param>
    /// <param name="currencyPacks">The chips or gold in each pack of the store, by the pack's id.</param>
    /// <param name="sackProbabilities">What each kind of sack may contain, Common first.</param>
    public void Init(string ownedGoods, string prices, string currencyPacks, string sackProbabilities)
    {
        var shop = IAPShop.Instance;
        shop.purchaser.GetVirtualGoodsFromBackend(Numbers(new HxServerData(prices)));
        shop.purchaser.GetCurrencyPacksFromBackend(Numbers(new HxServerData(currencyPacks)));
        shop.sackManager.Init([.. new HxServerData(sackProbabilities).Select(static sack => new SackProbabilityData(new(sack.Value!.AsObject())))]);

        var owned = new HxServerData(ownedGoods);
        PlayerData.boughtHeroes.Clear();
        PlayerData.boughtHeroes.AddRange(Items(owned, HeroPrefix).Select(static hero => hero.Item));
        PlayerData.unlockCardsManager = new([.. Items(owned, ActionCardPrefix).Select(static card => (byte)card.Item)]);
        LoadOwnedSacks(owned.AsObject());
        SpeechBubbleManager.LoadOwnedSpeechBubbles([.. Items(owned, SpeechBubblePrefix).Select(static bubble => bubble.Item)]);
    }

    /// <summary>Reads from the service's answer how many sacks of each rarity the player owns.</summary>
    public static void LoadOwnedSacks(JsonObject owned)
    {
        var counts = new int[(int)RarityType.Max];
        foreach (var (rarity, count) in Items(new HxServerData(owned), SackPrefix)) counts[rarity] = count;
        IAPShop.Instance.sackManager.LoadFromServer(counts);
    }

    /// <summary>Returns the number of the card, hero, sack or speech bubble that a short code names; -1 if this game doesn't know it.</summary>
    public static int ItemOf(string shortCode)
    {
        if (shortCode.Split('_') is [var kind, var name, ..] && Find(kind, name) is { } item) return item;
        HxDebug.LogErrorSF("Unable to find Item: {0}", shortCode);
        return -1;
    }

    /// <summary>Lets the player use a card, hero or speech bubble that the account has just got.</summary>
    /// <returns>Whether the item was still locked.</returns>
    public static bool Unlock(string kind, int item)
    {
        if (kind == ActionCardPrefix)
        {
            if (!PlayerData.unlockCardsManager.AddUnlockedCard((CardType)item)) return false;
            NotificationCenter.Post(NotificationType.RefreshUnseenCards);
            return true;
        }

        var owned = kind == HeroPrefix ? PlayerData.boughtHeroes : SpeechBubbleManager.IndexesOwned;
        if (owned.Contains(item)) return false;
        owned.Add(item);
        if (kind == HeroPrefix) AchievementsAndMissionsManager.Instance.PurchasedHero();
        return true;
    }

    /// <param name="shortCode">The short code of the good.</param>
    /// <param name="quantity">How many to buy.</param>
    /// <param name="currencyShortCode">The currency to pay with.</param>
    /// <param name="onResult">Gets the purchase; null when the service refuses.</param>
    public void BuyVirtualGood(string shortCode, int quantity, string currencyShortCode, Action<HxServerVirtualGoodsData?>? onResult)
    {
        // Remember this balance object: reloading the account replaces it, and a late answer must not change the new balance.
        var gold = PlayerData.currency.gold;
        BackendManager.Instance.eventHandler.virtualGoods.VGoodRequest(shortCode, quantity, currencyShortCode, purchase =>
        {
            if (purchase.HasErrors)
            {
                onResult?.Invoke(null);
                return;
            }

            HxDebug.Assert(purchase.CurrencyShortCode == CurrencyDataGold.Code, "Another currency was used: " + purchase.CurrencyShortCode);
            gold?.Adopt(-purchase.CurrencyConsumed);
            onResult?.Invoke(purchase);
        });
    }

    public void BuyHero(int heroIndex, Action<HxServerVirtualGoodsData?>? onResult) =>
        BuyWithGold(ShortCode(HeroPrefix, (Hero)heroIndex), 1, onResult);

    public void BuyActionCard(CardType card, Action<HxServerVirtualGoodsData?>? onResult)
    {
        if (card == CardType.MAX) HxDebug.LogError("Invalid Card to Purchase of type " + card);
        else BuyWithGold(ShortCode(ActionCardPrefix, card), 1, onResult);
    }

    public void BuySpeechBubble(int index, Action<HxServerVirtualGoodsData?>? onResult) =>
        BuyWithGold(ShortCode(SpeechBubblePrefix, index), 1, onResult);

    public void BuySacks(string rarityName, int quantity, Action<HxServerVirtualGoodsData?>? onResult) =>
        BuyWithGold(SackDataBase.ProduceShortCode(rarityName), quantity, onResult);

    /// <summary>Returns the short code under which the service sells a good.</summary>
    public static string ShortCode(string prefix, object item) =>
        $"{prefix}_{Convert.ToString(item, CultureInfo.InvariantCulture)!.ToLowerInvariant()}";

    private void BuyWithGold(string shortCode, int quantity, Action<HxServerVirtualGoodsData?>? onResult) =>
        BuyVirtualGood(shortCode, quantity, CurrencyDataGold.Code, onResult);

    private static Dictionary<string, int> Numbers(HxServerData record) =>
        record.ToDictionary(static entry => entry.Key, entry => record.GetInt(entry.Key)!.Value);

    /// <summary>Returns the player's goods of one kind, except those that this game doesn't know: a newer service may sell more.</summary>
    private static IEnumerable<(int Item, int Count)> Items(HxServerData owned, string kind)
    {
        foreach (var (shortCode, _) in owned)
        {
            if (shortCode.Split('_') is not [var itsKind, var name, ..] || itsKind != kind) continue;
            if (Find(kind, name) is { } item) yield return (item, owned.GetInt(shortCode)!.Value);
            else HxDebug.LogWarningSF("The player owns something that this game does not know: {0}", shortCode);
        }
    }

    private static int? Find(string kind, string name) => kind switch
    {
        HeroPrefix => Find(name, Hero.MAX),
        ActionCardPrefix => Find(name, CardType.MAX),
        SackPrefix => Find(name, RarityType.Max),
        SpeechBubblePrefix when int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var bubble) => bubble,
        _ => null,
    };

    private static int? Find<T>(string name, T end)
        where T : struct, Enum =>
        Enum.TryParse<T>(name, ignoreCase: true, out var item) && Enum.IsDefined(item) && item.CompareTo(end) < 0
            ? Convert.ToInt32(item, CultureInfo.InvariantCulture)
            : null;
}
