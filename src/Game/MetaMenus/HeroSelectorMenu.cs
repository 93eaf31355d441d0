using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The player's choice among the heroes.</summary>
public sealed class HeroSelectorMenu
{
    /// <summary>The hero that stands in the menu; none before the first.</summary>
    public Hero currentSelected { get; private set; } = Hero.UNKNOWN;

    /// <summary>Tells who it is.</summary>
    public UiLabel heroNameLabel { get; set; } = null!;

    public void SetCurrentSelected(Hero hero)
    {
        currentSelected = hero;
        heroNameLabel.Key = "hero." + (hero < Hero.MAX ? hero : "Dealer");
    }

    /// <summary>The first hero that the player may play.</summary>
    public Hero GetFirstAvailableHeroIndex()
    {
        for (var hero = Hero.Cowgirl; hero < Hero.MAX; hero++)
        {
            if (!HeroBustManager.IsHeroLocked((int)hero)) return hero;
        }

        return Hero.Cowgirl;
    }
}
