using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The button that chooses the shown hero, or buys a locked one for the price on it.</summary>
public sealed class SelectAndBuyButton
{
    private const float FontSize = 52f;
    private const float FontSizeOfTwoLines = 40f;

    /// <summary>How far the button's text moves up for <see cref="freeLabel"/>.</summary>
    private const float Raised = 12f;

    private bool isRaised;

    public UiLabel label { get; set; } = null!;

    /// <summary>The second line on the button. It says that the hero is free this week.</summary>
    public UiLabel freeLabel { get; set; } = null!;

    /// <summary>The gold icon, shown while the text on the button is a price.</summary>
    public UiSprite goldSprite { get; set; } = null!;

    public void UpdateText(Hero hero)
    {
        var isLocked = HeroBustManager.IsHeroLocked((int)hero);
        var isOnLoan = !isLocked && !PlayerData.boughtHeroes.Contains((int)hero);
        goldSprite.Enabled = isLocked;
        if (isLocked) label.Text = IAPShop.Instance.GetHeroPrice((int)hero).WithCommas();
        else label.Key = hero != HeroBustManager.FavoriteHeroPref ? "button.select" : isOnLoan ? "button.borrowed" : "button.selected";
        freeLabel.Object.IsActive = isOnLoan;
        label.FontSize = isOnLoan ? FontSizeOfTwoLines : FontSize;
        if (isOnLoan != isRaised) label.Object.LocalPosition += new Vector3(0f, isOnLoan ? Raised : -Raised, 0f);
        isRaised = isOnLoan;
        var button = label.Object.GetInParents<UiButton>()!;
        // Until the player has chosen a first hero, hide the button for locked heroes: the first hero must be free.
        button.Object.IsActive = !isLocked || HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN;
        // A locked hero can be bought, an unlocked one can be chosen if it isn't yet.
        button.Enabled = isLocked || hero != HeroBustManager.FavoriteHeroPref;
    }
}
