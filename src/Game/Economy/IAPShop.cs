namespace Faceoff.GameCore.Economy;

/// <summary>
/// The store: sells heroes, speech bubbles and cards for gold, and knows who sells sacks and packs. It is there from the moment when somebody
/// asks for it, as the account brings its prices before any scene shows them.
/// </summary>
public sealed partial class IAPShop : HxInstanceMB<IAPShop>
{
    /// <summary>
    /// What has been ordered and not answered yet, and by whom. If the session ends, an order waits for its own player, and is in nobody else's way.
    /// </summary>
    private readonly HashSet<(string Player, object Good)> orders = [];

    public static new IAPShop Instance => InstanceIfAny ?? new SceneObject(nameof(IAPShop)).Add<IAPShop>();

    /// <summary>Sells gold for money.</summary>
    public Dialog buyGoldDialog => Interface.Get<BuyGoldDialog>();

    public SackManager sackManager { get; } = new();

    public Purchaser purchaser { get; private set; } = null!;

    private static int ConfirmedGold => PlayerData.currency.gold?.serverCachedVal ?? 0;

    public void ShowGoldDialog() => buyGoldDialog.Show();

    /// <summary>Leads a player who can't pay for something to where there is gold, and tells how much it takes.</summary>
    public void OfferGoldFor(int price)
    {
        ShowGoldDialog();
        NotificationBanner.Say(World.Localisation.Format("buyGold.missing", price - ConfirmedGold));
    }

    /// <inheritdoc cref="BuyHero(int,Action{HxServerVirtualGoodsData?},Action)"/>
    public void BuyHero(int heroIndex, Action<HxServerVirtualGoodsData?> onSuccess) =>
        BuyHero(heroIndex, onSuccess, () => OfferGoldFor(GetHeroPrice(heroIndex)));

    /// <param name="heroIndex">Who.</param>
    /// <param name="onSuccess">Gets the purchase; none when the server refuses.</param>
    /// <param name="onNotEnoughGold">Called instead when the player can't pay.</param>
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

    /// <param name="index">Which.</param>
    /// <param name="goldPrice">The price that the player has been shown.</param>
    /// <param name="onResult">Gets the purchase; none when the server refuses.</param>
    /// <param name="onNotEnoughGold">Called instead when the player can't pay.</param>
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

    /// <summary>Asks a player who is about to spend much.</summary>
    /// <param name="question">What the keys of its texts begin with.</param>
    /// <param name="good">The key of the good's name.</param>
    /// <param name="price">In gold.</param>
    /// <param name="pay">Called when the player agrees.</param>
    /// <param name="isOwned">Whether there is nothing left to buy: an earlier order may be answered while the player reads.</param>
    internal static void Ask(string question, string good, int price, Action pay, Func<bool> isOwned)
    {
        var texts = World.Current.Localisation;
        _ = new ModalDialogInfo(
            question + ".title", texts.Format(question + ".text", texts.Get(good), price, ConfirmedGold), question + ".yes",
            onOk: pay, isBinding: true, isOutdated: isOwned);
    }

    /// <summary>Keeps the player from buying twice while the server is asked, and tells when it refuses.</summary>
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

    /// <summary>Covers the screen until the order is answered. A line that is back takes the overlay away before that.</summary>
    /// <returns>Whether it is a new order, and not the same once more.</returns>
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

    /// <summary>The account is here, or can't be had. What was ordered on another one waits there for its own player, and nobody waits for it here.</summary>
    internal static void OnAccountAnswered()
    {
        if (Instance.orders.Any(static order => order.Player != PlayerData.UserID)) MenuManager.throbbler.HidePurchase();
    }
}
