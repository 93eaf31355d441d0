using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A hero in the collection book: a portrait, a story and the ability. A player who hasn't hired the hero yet can do so here.</summary>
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

    /// <summary>Stands in the button's place and says why the player can play the hero.</summary>
    public UiLabel unlockedLabel { get; set; } = null!;

    /// <summary>The page's own panel, and one above it for the portrait.</summary>
    public UiPanel cardPanel { get; set; } = null!;

    /// <inheritdoc cref="cardPanel"/>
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

    /// <summary>Updates the page as soon as the player gets the hero, who may have been hired elsewhere.</summary>
    protected override void OnEnable() => this.Hear(NotificationType.ShowHeroAcquired, _ => SetData(hero, HeroBustManager.IsHeroLocked((int)hero)));
}
