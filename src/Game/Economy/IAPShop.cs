namespace Faceoff.GameCore.Economy;

/// <summary>
/// The shop: sells heroes, speech bubbles and cards for gold, and has the managers that sell sacks and packs. It is created at its first use. A scene would
/// create it too late for the prices, which arrive with the account.
/// </summary>
public sealed partial class IAPShop : HxInstanceMB<IAPShop>
{
    /// <summary>
    /// The orders that the server hasn't answered yet, with the player's id. If another player logs in, these orders don't block his or her purchases.
    /// </summary>
    private readonly HashSet<(string Player, object Good)> orders = [];

    public static new IAPShop Instance => InstanceIfAny ?? new SceneObject(nameof(IAPShop)).Add<IAPShop>();

    /// <summary>The dialog that sells gold for money.</summary>
    public Dialog buyGoldDialog => Interface.Get<BuyGoldDialog>();

    public SackManager sackManager { get; } = new();

    public Purchaser purchaser { get; private set; } = null!;

    private static int ConfirmedGold => PlayerData.currency.gold?.serverCachedVal ?? 0;

    public void ShowGoldDialog() => buyGoldDialog.Show();

    /// <summary>Opens the gold dialog for a player who can't pay a price, and says how much gold is missing.</summary>
    public void OfferGoldFor(int price)
    {
        ShowGoldDialog();
        NotificationBanner.Say(World.Localisation.Format("buyGold.missing", price - ConfirmedGold));
    }

    /// <inheritdoc cref="BuyHero(int,Action{HxServerVirtualGoodsData?},Action)"/>
    public void BuyHero(int heroIndex, Action<HxServerVirtualGoodsData?> onSuccess) =>
        BuyHero(heroIndex, onSuccess, () => OfferGoldFor(GetHeroPrice(heroIndex)));

    /// <param name="heroIndex">The hero's number in <see cref="Hero"/>.</param>
    /// <param name="onSuccess">Called with the purchase; null if the server refuses.</param>
    /// <param name="onNotEnoughGold">Called instead of <paramref name="onSuccess"/> if the player can't pay.</param>
    public void BuyHero(int heroIndex, Action<HxServerVirtualGoodsData?> onSuccess, Action onNotEnoughGold)
    {
        if (!CanPayHero(heroIndex)) onNotEnoughGold();
        else Buy((Hero)heroIndex, onResult => HxServerManager.Instance.virtualGoods.BuyHero(heroIndex, onResult), onSuccess);
    }

    public bool CanPayHero(int heroIndex) => ConfirmedGold >= GetHeroPrice(heroIndex);

    public int GetHeroPrice(int heroIndex) => PriceOf(HxServerVirtualGoods.HeroPrefix, (Hero)heroIndex);

    /// <inheritdoc cref="BuySpeechBubble(int,int,Action{HxServerVirtualGoodsData?},Action?)"/>
    public void BuySpeechBubble(int index, int goldPrice, Action<HxServerVirtualGoodsData?> onResult) =>
        BuySpeechBubble(index, goldPrice, onResult, () => OfferGoldFor(goldPrice));

    /// <param name="index">The number of the speech bubble.</param>
    /// <param name="goldPrice">The price that the player has been shown.</param>
    /// <param name="onResult">Called with the purchase; null if the server refuses.</param>
    /// <param name="onNotEnoughGold">Called instead of <paramref name="onResult"/> if the player can't pay.</param>
    public void BuySpeechBubble(int index, int goldPrice, Action<HxServerVirtualGoodsData?> onResult, Action? onNotEnoughGold)
    {
        if (ConfirmedGold < goldPrice) onNotEnoughGold?.Invoke();
        else Buy(index, bought => HxServerManager.Instance.virtualGoods.BuySpeechBubble(index, bought), onResult);
    }

    public int GetSpeechBubblePrice(int index) => PriceOf(HxServerVirtualGoods.SpeechBubblePrefix, index);

    public int GetActionCardGoldPrice(CardType card) => PriceOf(HxServerVirtualGoods.ActionCardPrefix, card);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        purchaser = PurchaserFactory.ManufacturePurchaser();
        Keep(purchaser);
        DebugViewManager.AddPage(purchaser.OnDebugView, this);
    }

    private int PriceOf(string kind, object item) => purchaser.GetGoldPriceAmountForProductId(HxServerVirtualGoods.ShortCode(kind, item));

    /// <summary>Asks the player to confirm an expensive purchase.</summary>
    /// <param name="question">The prefix of the question's text keys, such as "buyCard".</param>
    /// <param name="good">The key of the text that names the item.</param>
    /// <param name="price">The price in gold.</param>
    /// <param name="pay">Called when the player agrees.</param>
    /// <param name="isOwned">Returns whether the player already owns the item, perhaps from an earlier order. The question then closes.</param>
    internal static void Ask(string question, string good, int price, Action pay, Func<bool> isOwned)
    {
        var texts = World.Current.Localisation;
        _ = new ModalDialogInfo(
            question + ".title", texts.Format(question + ".text", texts.Get(good), price, ConfirmedGold), question + ".yes",
            onOk: pay, isBinding: true, isOutdated: isOwned);
    }

    /// <summary>Buys an item, unless the same order still waits for its answer. Tells the player if the server refuses.</summary>
    internal static void Buy(object good, Action<Action<HxServerVirtualGoodsData?>> ask, Action<HxServerVirtualGoodsData?> onResult)
    {
        if (!Order(good)) return;
        ask(purchase =>
        {
            OnOrderAnswered(good);
            if (purchase is null) Purchaser.ShowPurchaseErrorDialog();
            onResult(purchase);
        });
    }

    /// <summary>Stores an order, and covers the screen until the server answers or the game reconnects.</summary>
    /// <returns>False if the same order is still waiting for its answer.</returns>
    internal static bool Order(object good)
    {
        MenuManager.throbbler.InitiatePurchase();
        return Instance.orders.Add((PlayerData.UserID, good));
    }

    internal static void OnOrderAnswered(object good)
    {
        MenuManager.throbbler.HidePurchase();
        Instance.orders.RemoveWhere(order => order.Good.Equals(good));
    }

    /// <summary>Hides the busy overlay of a purchase if another player has logged in since the purchase began.</summary>
    internal static void OnAccountAnswered()
    {
        if (Instance.orders.Any(static order => order.Player != PlayerData.UserID)) MenuManager.throbbler.HidePurchase();
    }
}
