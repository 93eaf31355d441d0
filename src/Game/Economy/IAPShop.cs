namespace Faceoff.GameCore.Economy;

/// <summary>The store. It is there from the moment when somebody asks for it, as the account brings its prices before any scene shows them.</summary>
public sealed class IAPShop : HxInstanceMB<IAPShop>
{
    public static new IAPShop Instance => InstanceIfAny ?? new SceneObject(nameof(IAPShop)).Add<IAPShop>();

    public SackManager sackManager { get; } = new();

    public Purchaser purchaser { get; } = new();

    /// <param name="heroIndex">Who.</param>
    /// <param name="onResult">Gets the purchase; none when the server refuses. Not called when the player has too little gold.</param>
    public void BuyHero(int heroIndex, Action<HxServerVirtualGoodsData?> onResult)
    {
        if (PlayerData.currency.gold is not { } gold || gold.serverCachedVal < GetHeroPrice(heroIndex))
        {
            ModalDialogInfo.Tell("shop.notEnoughGold.title", "shop.notEnoughGold.text");
            return;
        }

        // Nobody buys twice while the server is asked.
        MenuManager.throbbler.InitiatePurchase();
        HxServerManager.Instance.virtualGoods.BuyHero(heroIndex, purchase =>
        {
            MenuManager.throbbler.Hide();
            if (purchase is null) ModalDialogInfo.Tell("shop.noDeal.title", "shop.noDeal.text");
            onResult(purchase);
        });
    }

    public int GetHeroPrice(int heroIndex) =>
        purchaser.GetGoldPriceAmountForProductId(HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.HeroPrefix, (Hero)heroIndex));

    public int GetSpeechBubblePrice(int index) =>
        purchaser.GetGoldPriceAmountForProductId(HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.SpeechBubblePrefix, index));
}
