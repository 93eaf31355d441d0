using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Takes a hero that the player may play, or buys one for the price that it shows.</summary>
public sealed class SelectAndBuyButton
{
    public UiLabel label { get; set; } = null!;

    /// <summary>Says that the label is a price in gold.</summary>
    public UiSprite goldSprite { get; set; } = null!;

    public void UpdateText(Hero hero)
    {
        var isLocked = HeroBustManager.IsHeroLocked((int)hero);
        goldSprite.Enabled = isLocked;
        if (isLocked) label.Text = IAPShop.Instance.GetHeroPrice((int)hero).ToString(GameCulture.Numbers);
        else if (hero != HeroBustManager.FavoriteHeroPref) label.Key = "button.select";
        else label.Key = PlayerData.boughtHeroes.Contains((int)hero) ? "button.selected" : "button.borrowed";
        // Nobody can choose the hero who is chosen.
        label.Object.GetInParents<UiButton>()!.Enabled = isLocked || hero != HeroBustManager.FavoriteHeroPref;
    }
}
