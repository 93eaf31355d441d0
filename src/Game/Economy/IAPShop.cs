namespace Faceoff.GameCore.Economy;

/// <summary>The store. It is there from the moment when somebody asks for it, as the account brings its prices before any scene shows them.</summary>
public sealed class IAPShop : HxInstanceMB<IAPShop>
{
    public static new IAPShop Instance => InstanceIfAny ?? new SceneObject(nameof(IAPShop)).Add<IAPShop>();

    public SackManager sackManager { get; } = new();

    public Purchaser purchaser { get; } = new();

    public int GetHeroPrice(int heroIndex) =>
        purchaser.GetGoldPriceAmountForProductId(HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.HeroPrefix, (Hero)heroIndex));

    public int GetSpeechBubblePrice(int index) =>
        purchaser.GetGoldPriceAmountForProductId(HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.SpeechBubblePrefix, index));
}
