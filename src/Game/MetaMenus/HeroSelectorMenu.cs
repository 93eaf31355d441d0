using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The menu where the player chooses or buys a hero: a row of medallions with all heroes, and a description of the one who is shown.</summary>
public sealed class HeroSelectorMenu
{
    public const int NUM_HEROES = (int)Hero.MAX;

    private readonly HeroSelector[] heroSelectors = new HeroSelector[NUM_HEROES];

    /// <summary>Whether the menu of heroes is open.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The hero who stands in the menu; <see cref="Hero.UNKNOWN"/> before the first one.</summary>
    public Hero currentSelected { get; private set; } = Hero.UNKNOWN;

    /// <summary>The label in the main menu with the hero's name.</summary>
    public UiLabel heroNameLabel { get; set; } = null!;

    /// <summary>The row of medallions, in the order of <see cref="Hero"/>.</summary>
    public ScrollViewImproved scrollView { get; set; } = null!;

    public HeroSelectorInfoDialog heroSelectorInfoDialog { get; set; } = null!;

    /// <summary>The arrows beside the shown hero.</summary>
    public ScreenBase arrows { get; set; } = null!;

    /// <summary>Asks a player who has no hero yet to choose one.</summary>
    public ScreenBase FTUEBanner { get; set; } = null!;

    private bool IsInitialised => heroSelectors[0] is not null;

    public void Show()
    {
        IsActive = true;
        if (!IsInitialised) Initialise();
        // A loot sack may have unlocked a hero since the menu was last open.
        foreach (var selector in heroSelectors) selector.IsLocked = HeroBustManager.IsHeroLocked(selector.HeroIndex);
        SetCurrentSelected(currentSelected);
        scrollView.Show(centerOnCurrentViewing: true, null);
        (HeroBustManager.FavoriteHeroPref == Hero.UNKNOWN ? FTUEBanner : arrows).Show();
    }

    public void Hide()
    {
        IsActive = false;
        scrollView.Hide(null);
        arrows.Hide();
        FTUEBanner.Hide();
    }

    public void SetCurrentSelected(Hero hero)
    {
        if (IsInitialised)
        {
            foreach (var selector in heroSelectors) selector.IsYours = selector.HeroIndex == (byte)hero;
            scrollView.CurrentViewing = (int)hero;
            if (hero < Hero.MAX) heroSelectorInfoDialog.DialogUpdateHeroInfo(hero);
        }

        currentSelected = hero;
    }

    /// <summary>Scrolls the row until the medallion of the shown hero is in the middle.</summary>
    public void CenterScrollOnCurrentView() => scrollView.SpecificScroll(scrollView.CurrentViewing);

    /// <summary>Removes the lock from a hero that the player has bought.</summary>
    public void Unlock(Hero hero)
    {
        heroSelectors[(int)hero].IsLocked = false;
        heroSelectorInfoDialog.DialogUpdateHeroInfo(hero);
    }

    /// <summary>Returns the first hero that the player may play.</summary>
    public Hero GetFirstAvailableHeroIndex()
    {
        for (var hero = Hero.Cowgirl; hero < Hero.MAX; hero++)
        {
            if (!HeroBustManager.IsHeroLocked((int)hero)) return hero;
        }

        return Hero.Cowgirl;
    }

    private void Initialise()
    {
        var elements = scrollView.gridExtension;
        for (byte hero = 0; hero < NUM_HEROES; hero++) heroSelectors[hero] = HeroSelectorFactory.Create(hero, elements.Object);
        elements.AddToGrid(heroSelectors, addUiDragScrollView: false);
    }
}
