using System.Globalization;
using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Backend;

/// <summary>Everything that can be owned: tells each kind's keeper what the player owns and what it costs, and buys it with gold.</summary>
public sealed class HxServerVirtualGoods
{
    public const string HeroPrefix = "avatar";
    public const string ActionCardPrefix = "actionCard";
    public const string SackPrefix = "sack";
    public const string SpeechBubblePrefix = "speechBubble";

    /// <summary>Takes the goods' part of an account. All four texts are JSON objects.</summary>
    /// <param name="ownedGoods">Short code and number of what the player owns.</param>
    /// <param name="prices">Short code and price in gold of all that can be bought.</param>
    /// <param name="currencyPacks">The store's packs and the chips or gold in each.</param>
    /// <param name="sackProbabilities">What the sacks may hold, the commonest first.</param>
    public void Init(string ownedGoods, string prices, string currencyPacks, string sackProbabilities)
    {
        var shop = IAPShop.Instance;
        shop.purchaser.GetVirtualGoodsFromBackend(Numbers(new HxServerData(prices)));
        shop.purchaser.GetCurrencyPacksFromBackend(Numbers(new HxServerData(currencyPacks)));
        shop.sackManager.Init([.. new HxServerData(sackProbabilities).Select(static sack => new SackProbabilityData(new(sack.Value!.AsObject())))]);

        var owned = new HxServerData(ownedGoods);
        PlayerData.boughtHeroes.Clear();
        PlayerData.boughtHeroes.AddRange(Known<Hero>(owned, HeroPrefix).Select(static hero => (int)hero.Item));
        PlayerData.unlockCardsManager = new([.. Known<CardType>(owned, ActionCardPrefix).Select(static card => (byte)card.Item)]);
        LoadOwnedSacks(owned.AsObject());
        // What is no number is no bubble, and is sorted out with the others that there are not.
        SpeechBubbleManager.LoadOwnedSpeechBubbles(
            [.. Items(owned, SpeechBubblePrefix).Select(static bubble => int.TryParse(bubble.Name, CultureInfo.InvariantCulture, out var index) ? index : -1)]);
    }

    /// <summary>Takes the numbers of sacks that the player owns, by short code.</summary>
    public static void LoadOwnedSacks(JsonObject owned)
    {
        var counts = new int[(int)RarityType.Max];
        foreach (var (rarity, count) in Known<RarityType>(new HxServerData(owned), SackPrefix)) counts[(int)rarity] = count;
        IAPShop.Instance.sackManager.LoadFromServer(counts);
    }

    /// <summary>Which card, hero or speech bubble a short code names; -1 for one that this game does not know.</summary>
    public static int ItemOf(string shortCode)
    {
        if (shortCode.Split('_') is [var kind, var item, ..])
        {
            if (kind == ActionCardPrefix && CardData.GetCardFromName(item) is not CardType.MAX and var card) return (int)card;
            if (kind == HeroPrefix && Enum.TryParse<Hero>(item, ignoreCase: true, out var hero) && hero < Hero.MAX) return (int)hero;
            if (kind == SpeechBubblePrefix && int.TryParse(item, NumberStyles.None, CultureInfo.InvariantCulture, out var bubble)) return bubble;
        }

        HxDebug.LogErrorSF("Unable to find Item: {0}", shortCode);
        return -1;
    }

    /// <summary>Lets the player use a card, a hero or a speech bubble that the account owns since a moment ago.</summary>
    /// <returns>Whether it was still locked.</returns>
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
        return true;
    }

    /// <param name="shortCode">What to buy.</param>
    /// <param name="quantity">How many.</param>
    /// <param name="currencyShortCode">What to pay with.</param>
    /// <param name="onResult">Gets the purchase; none when the server refuses.</param>
    public void BuyVirtualGood(string shortCode, int quantity, string currencyShortCode, Action<HxServerVirtualGoodsData?>? onResult)
    {
        // An account that is loaded meanwhile brings balances of its own.
        var gold = PlayerData.currency.gold;
        BackendManager.Instance.eventHandler.virtualGoods.VGoodRequest(shortCode, quantity, currencyShortCode, purchase =>
        {
            if (purchase.HasErrors)
            {
                onResult?.Invoke(null);
                return;
            }

            HxDebug.Assert(purchase.CurrencyShortCode == CurrencyDataGold.Code, "Another currency was used: " + purchase.CurrencyShortCode);
            gold?.ForceServerValue(-purchase.CurrencyConsumed);
            gold?.ModifyVisualValue(-purchase.CurrencyConsumed);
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

    /// <summary>The name under which the server sells something.</summary>
    public static string ShortCode(string prefix, object item) =>
        $"{prefix}_{Convert.ToString(item, CultureInfo.InvariantCulture)!.ToLowerInvariant()}";

    private void BuyWithGold(string shortCode, int quantity, Action<HxServerVirtualGoodsData?>? onResult) =>
        BuyVirtualGood(shortCode, quantity, CurrencyDataGold.Code, onResult);

    private static Dictionary<string, int> Numbers(HxServerData record) =>
        record.ToDictionary(static entry => entry.Key, entry => record.GetInt(entry.Key)!.Value);

    private static IEnumerable<(string Name, int Count)> Items(HxServerData owned, string prefix) =>
        from entry in owned
        let pieces = entry.Key.Split('_')
        where pieces.Length > 1 && pieces[0] == prefix
        select (pieces[1], owned.GetInt(entry.Key)!.Value);

    /// <summary>The items by their own names. A newer service may sell some that this game does not know.</summary>
    private static IEnumerable<(T Item, int Count)> Known<T>(HxServerData owned, string prefix)
        where T : struct, Enum
    {
        foreach (var (name, count) in Items(owned, prefix))
        {
            if (Enum.TryParse<T>(name, ignoreCase: true, out var item)) yield return (item, count);
            else HxDebug.LogWarningSF("The player owns a {0} that this game does not know: {1}", typeof(T).Name, name);
        }
    }
}
