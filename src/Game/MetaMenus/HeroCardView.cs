using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The page of a hero in the collection book, with a portrait, a story and the ability. The player can buy the hero here.</summary>
public sealed class HeroCardView : Component
{
    private Hero hero;

    /// <summary>The hero's name.</summary>
    public UiLabel title { get; set; } = null!;

    public UiLabel story { get; set; } = null!;

    /// <summary>What the ability does, and what it costs.</summary>
    public UiLabel description { get; set; } = null!;

    public HeroPortrait cardImage { get; set; } = null!;

    public SceneObject lockedSprite { get; set; } = null!;

    public UiButton buttonBuyHero { get; set; } = null!;

    public UiLabel heroPriceLabel { get; set; } = null!;

    /// <summary>Replaces the buy button once the player can play the hero, and says why: hired, or free.</summary>
    public UiLabel unlockedLabel { get; set; } = null!;

    /// <summary>The panel of the hero's page.</summary>
    public UiPanel cardPanel { get; set; } = null!;

    /// <summary>The panel of the hero's portrait, above the panel of the page.</summary>
    public UiPanel windowPanel { get; set; } = null!;

    public void SetData(Hero hero, bool isLocked)
    {
        this.hero = hero;
        Object.Name = hero.ToString();
        cardImage.Show((byte)hero);
        title.Key = $"hero.{hero}";
        story.Key = $"lore.{hero}";
        description.Text = HeroAbilityInstructionBannerHelper.Of(hero)?.GetDescription() ?? "";
        lockedSprite.IsActive = buttonBuyHero.Object.IsActive = isLocked;
        unlockedLabel.Object.IsActive = !isLocked;
        if (isLocked) heroPriceLabel.Text = IAPShop.Instance.GetHeroPrice((int)hero).WithCommas();
        else unlockedLabel.Key = PlayerData.boughtHeroes.Contains((int)hero) ? "lore.hired" : "lore.free";
    }

    public void SetDepth(int depth) => (cardPanel.Depth, windowPanel.Depth) = (depth, depth + 1);

    public void OnBuyHeroButtonMsg() => HeroBustManager.Buy(hero, nameof(HeroCardView), static () =>
    {
        SimpleSoundManager.Play(CommonSounds.SUCCESSFUL_PURCHASE);
        Interface.Get<CardsViewerDialog>().UpdatePage();
    });

    /// <summary>Updates the hero's page when the player gets a hero, also by a purchase outside the collection book.</summary>
    protected override void OnEnable() => this.Hear(NotificationType.ShowHeroAcquired, _ => SetData(hero, HeroBustManager.IsHeroLocked((int)hero)));
}
