using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A pack of chips or gold that can be bought for money.</summary>
public sealed class IAPItem : Component
{
    public IAPProduct product { get; set; }

    /// <summary>The price in money.</summary>
    public UiLabel price { get; set; } = null!;

    /// <summary>The chips or gold in the pack.</summary>
    public UiLabel amount { get; set; } = null!;

    /// <summary>The pack's name.</summary>
    public UiLabel info { get; set; } = null!;

    private string ProductId => product.ToString();

    public void OnBuyClickMsg() => IAPShop.Instance.purchaser.BuyProductID(ProductId);

    protected override void OnEnable()
    {
        this.Hear(NotificationType.UpdateIAPPacks, OnUpdateIAPPacks);
        this.Hear(NotificationType.RefreshPlayerData, OnUpdateIAPPacks);
        info.Key = $"iap.{ProductId}";
        UpdatePack();
    }

    private void OnUpdateIAPPacks(Notification note) => UpdatePack();

    private void UpdatePack()
    {
        // Before the account is loaded, the contents of the packs are unknown.
        if (!HxServerManager.Instance.HasFinishedLoadingPlayerData) return;
        var purchaser = IAPShop.Instance.purchaser;
        price.Text = purchaser.GetMoneyPriceForProductId(ProductId);
        amount.Text = purchaser.GetGoldValueForCurrecyPackId(ProductId).ToString("n0", GameCulture.Numbers);
    }
}
