using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The board in the choice of heroes: who it is, what he or she has to say, and what the player can do about it.</summary>
public sealed class HeroSelectorInfoDialog
{
    public UiLabel name { get; set; } = null!;

    public UiLabel catchphrase { get; set; } = null!;

    public SelectAndBuyButton selectAndBuyButton { get; set; } = null!;

    public void DialogUpdateHeroInfo(Hero hero)
    {
        name.Key = $"hero.{hero}";
        catchphrase.Key = $"{hero}Ability.catchphrase";
        selectAndBuyButton.UpdateText(hero);
    }
}
