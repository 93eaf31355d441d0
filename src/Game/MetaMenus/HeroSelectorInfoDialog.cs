using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The description of the shown hero in the menu of heroes, with the buttons that choose or buy him or her.</summary>
public sealed class HeroSelectorInfoDialog
{
    /// <summary>How far the button that selects the hero moves to the left for a second button.</summary>
    private const float Aside = 58f;

    private Hero currentHero = Hero.UNKNOWN;

    public UiLabel name { get; set; } = null!;

    public UiLabel catchphrase { get; set; } = null!;

    /// <summary>What the hero's ability does, and what it costs.</summary>
    public UiLabel description { get; set; } = null!;

    public SelectAndBuyButton selectAndBuyButton { get; set; } = null!;

    /// <summary>Opens the menu of what heroes can say at the table.</summary>
    public SceneObject speechBubbleMenuButton { get; set; } = null!;

    /// <summary>Holds the hero's description and the buttons.</summary>
    public HangingBoard board { get; set; } = null!;

    public void DialogUpdateHeroInfo(Hero hero)
    {
        if (hero != currentHero) board.Swing();
        currentHero = hero;
        name.Key = $"hero.{hero}";
        var ability = HeroAbilityInstructionBannerHelper.Of(hero);
        catchphrase.Text = ability?.GetCatchphrase() ?? "";
        description.Text = ability?.GetDescription() ?? "";
        selectAndBuyButton.UpdateText(hero);
        // The player must choose a hero before choosing speech bubbles.
        speechBubbleMenuButton.IsActive = HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN;
        var button = selectAndBuyButton.label.Object.Parent!;
        button.LocalPosition = button.LocalPosition with { X = speechBubbleMenuButton.IsActive ? -Aside : 0f };
    }
}
