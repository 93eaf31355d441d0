using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The player's choice among the heroes: a row of medallions to look through, and a board that tells who is looked at and takes the player's
/// decision. Whoever is looked at stands in the menu.
/// </summary>
public sealed class HeroSelectorMenu
{
    public const int NUM_HEROES = (int)Hero.MAX;

    private readonly HeroSelector[] heroSelectors = new HeroSelector[NUM_HEROES];

    /// <summary>Whether the menu is open.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The hero that stands in the menu; none before the first.</summary>
    public Hero currentSelected { get; private set; } = Hero.UNKNOWN;

    /// <summary>Tells in the main menu who it is.</summary>
    public UiLabel heroNameLabel { get; set; } = null!;

    /// <summary>Holds the medallions, by hero, and shows and hides all of the menu.</summary>
    public ScrollViewImproved scrollView { get; set; } = null!;

    public HeroSelectorInfoDialog heroSelectorInfoDialog { get; set; } = null!;

    /// <summary>Beside the hero who is looked at.</summary>
    public ScreenBase arrows { get; set; } = null!;

    /// <summary>Takes the arrows' place for a player who has no hero yet, and says what to do.</summary>
    public ScreenBase FTUEBanner { get; set; } = null!;

    private bool IsInitialised => heroSelectors[0] is not null;

    public void Show()
    {
        IsActive = true;
        // The heroes are painted when somebody wants to see them.
        if (!IsInitialised) Initialise();
        // One may have come out of a sack since.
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

    /// <summary>Brings the medallion of the hero that is shown to the middle.</summary>
    public void CenterScrollOnCurrentView() => scrollView.SpecificScroll(scrollView.CurrentViewing);

    /// <summary>The hero has been bought.</summary>
    public void Unlock(Hero hero)
    {
        heroSelectors[(int)hero].IsLocked = false;
        heroSelectorInfoDialog.DialogUpdateHeroInfo(hero);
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

    private void Initialise()
    {
        var elements = scrollView.gridExtension;
        for (byte hero = 0; hero < NUM_HEROES; hero++) heroSelectors[hero] = HeroSelectorFactory.Create(hero, elements.Object);
        elements.AddToGrid(heroSelectors, addUiDragScrollView: false);
    }
}
