using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The player's choice among the heroes: a row of medallions to look through, and a board that tells who is looked at and takes the player's
/// decision. Whoever is looked at stands in the menu.
/// </summary>
public sealed class HeroSelectorMenu
{
    public const int NUM_HEROES = (int)Hero.MAX;
    private const float SpringStrength = 9f;

    /// <summary>Between the ends of the row and the edges of the screen.</summary>
    private const float Margin = 16f;

    private readonly HeroSelector[] heroSelectors = new HeroSelector[NUM_HEROES];

    /// <summary>Whether the menu is open.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The hero that stands in the menu; none before the first.</summary>
    public Hero currentSelected { get; private set; } = Hero.UNKNOWN;

    /// <summary>Tells in the main menu who it is.</summary>
    public UiLabel heroNameLabel { get; set; } = null!;

    /// <summary>Shows and hides all of the menu.</summary>
    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>Moves the row.</summary>
    public UiScrollView scrollView { get; set; } = null!;

    /// <summary>Holds the medallions, by hero.</summary>
    public UiGrid grid { get; set; } = null!;

    public HeroSelectorInfoDialog heroSelectorInfoDialog { get; set; } = null!;

    private bool IsInitialised => heroSelectors[0] is not null;

    public void Show()
    {
        IsActive = true;
        // The heroes are painted when somebody wants to see them.
        if (!IsInitialised) Initialise();
        screenBase.Show();
        SetCurrentSelected(currentSelected);
        CenterScrollOnCurrentView();
    }

    public void Hide()
    {
        IsActive = false;
        screenBase.Hide();
    }

    public void SetCurrentSelected(Hero hero)
    {
        if (IsInitialised)
        {
            foreach (var selector in heroSelectors) selector.IsYours = selector.HeroIndex == (byte)hero;
            if (hero < Hero.MAX) heroSelectorInfoDialog.DialogUpdateHeroInfo(hero);
        }

        currentSelected = hero;
        heroNameLabel.Key = "hero." + (hero < Hero.MAX ? hero : "Dealer");
    }

    /// <summary>The hero so many places further on; after the last comes the first.</summary>
    public Hero Next(int step) => (Hero)(((int)currentSelected + step + NUM_HEROES) % NUM_HEROES);

    /// <summary>Brings the medallion of the hero that is shown to the middle, as far as the row reaches.</summary>
    public void CenterScrollOnCurrentView()
    {
        var panel = scrollView.Panel;
        var place = scrollView.Object.ToLocalPoint(heroSelectors[(int)currentSelected % NUM_HEROES].Object.Position).X;
        var content = UiBounds.Below(scrollView.Object);
        var inside = panel.Width / 2f - Margin;
        var middle = content.Size.X <= 2f * inside
            ? (content.Min.X + content.Max.X) / 2f
            : Math.Clamp(place, content.Min.X + inside, content.Max.X - inside);
        var way = (panel.LocalMin.X + panel.LocalMax.X) / 2f - middle;
        scrollView.Stop();
        UiSpring.Begin(scrollView.Object, scrollView.Object.LocalPosition + new Vector3(way, 0f, 0f), SpringStrength);
    }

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
        for (byte hero = 0; hero < NUM_HEROES; hero++) heroSelectors[hero] = HeroSelectorFactory.Create(hero, grid.Object);
        grid.Reposition();
    }
}
