/*
 * Shows a hero's medallion with a ribbon that bears the hero's name. The ribbon and label are
 * built once per view; each new prize replaces the medallion, sets the name and plays the sounds.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A hero from a loot sack.</summary>
public sealed class PrizeViewHero : PrizeViewBase
{
    private UiLabel heroName = null!;
    private SceneObject? medallion;

    protected override void CreateVisualAsset(SceneObject stand)
    {
        Parts.Sprite(stand, "ribbon", new(0f, -66f), new(190f, 44f), 20);
        heroName = Parts.Title(stand, "", new(0f, -62f), new(150f, 26f), 24f, 21);
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        // The view is reused, so the last hero's medallion would otherwise stay; null at first
        // use.
        medallion?.Destroy();
        var selector = HeroSelectorFactory.Create((byte)parcelData.ItemIndex, stand);
        selector.IsLocked = false;
        medallion = selector.Object;
        heroName.Key = $"hero.{(Hero)parcelData.ItemIndex}";
        SimpleSoundManager.Play(CommonSounds.FIREWORK);
        BustFactory.PlayeHeroSound((Hero)parcelData.ItemIndex, HeroesSounds.VOICE_GENERAL);
    }
}
