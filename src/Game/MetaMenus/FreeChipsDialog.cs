using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Offers free chips: to players who can't pay for any seat, or after a tap on the chip counter.</summary>
public sealed class FreeChipsDialog : Dialog
{
    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    /// <summary>The button that opens the store. Hidden where there is no store.</summary>
    public SceneObject packsButton { get; set; } = null!;

    public void Offer()
    {
        packsButton.IsActive = IAPShop.Instance.purchaser.IsInitialized;
        (titleLabel.Key, textLabel.Key) = AdProviderEngine.IsBroke ? ("freeChips.broke.title", "freeChips.broke.text") : ("freeChips.offer.title", "freeChips.offer.text");
        Show();
    }

    public void OnPacksButtonMsg()
    {
        Close();
        Interface.Get<BuyChipsDialog>().Show();
    }
}
