using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The boards in the choice of heroes: who it is, what he or she has to say and can do, and what the player can do about it.</summary>
public sealed class HeroSelectorInfoDialog
{
    /// <summary>How far the first button moves aside for the second.</summary>
    private const float Aside = 58f;

    private Hero currentHero = Hero.UNKNOWN;

    public UiLabel name { get; set; } = null!;

    public UiLabel catchphrase { get; set; } = null!;

    /// <summary>What the hero's ability does, and what it costs.</summary>
    public UiLabel description { get; set; } = null!;

    public SelectAndBuyButton selectAndBuyButton { get; set; } = null!;

    /// <summary>Leads to what heroes can say at the table.</summary>
    public SceneObject speechBubbleMenuButton { get; set; } = null!;

    /// <summary>What all of it hangs on.</summary>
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
        // First things first.
        speechBubbleMenuButton.IsActive = HeroBustManager.FavoriteHeroPref != Hero.UNKNOWN;
        var button = selectAndBuyButton.label.Object.Parent!;
        button.LocalPosition = button.LocalPosition with { X = speechBubbleMenuButton.IsActive ? -Aside : 0f };
    }
}
