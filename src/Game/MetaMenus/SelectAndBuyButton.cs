using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Takes a hero that the player may play, or buys one for the price that it shows.</summary>
public sealed class SelectAndBuyButton
{
    private const float FontSize = 52f;
    private const float FontSizeOfTwoLines = 40f;

    /// <summary>How far the label rises to make room for the one below.</summary>
    private const float Raised = 12f;

    private bool isRaised;

    public UiLabel label { get; set; } = null!;

    /// <summary>Says below the label that the hero costs nothing this week.</summary>
    public UiLabel freeLabel { get; set; } = null!;

    /// <summary>Says that the label is a price in gold.</summary>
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
        // A player who chooses the first hero can't pay for one yet.
        button.Object.IsActive = !isLocked || HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN;
        // Nobody can choose the hero who is chosen.
        button.Enabled = isLocked || hero != HeroBustManager.FavoriteHeroPref;
    }
}
