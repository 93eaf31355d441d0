/*
 * Waits for the notification that a hero was acquired, then opens the dialog on the same object
 * and fills in the hero's name, ability and portrait. The portrait first appears locked, and a
 * routine then breaks the lock and plays the hero's voice.
 */
using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Introduces a hero whom the player has just got.</summary>
public sealed class HeroAcquiredDialog : Component
{
    private const float TimeToSeeLock = 0.7f;
    private const float TimeToBreakLock = 0.25f;

    private Dialog dialog = null!;
    private SceneObject? portrait;

    /// <summary>The hero whom this dialog shows, or has shown last.</summary>
    public byte heroIndex { get; private set; }

    public UiLabel heroName { get; set; } = null!;

    /// <summary>What the hero can do.</summary>
    public UiLabel description { get; set; } = null!;

    /// <summary>Holds the hero's portrait.</summary>
    public SceneObject heroSprite { get; set; } = null!;

    protected override void OnCreate()
    {
        dialog = Object.Require<Dialog>();
        this.Hear(NotificationType.ShowHeroAcquired, OnShowHeroAcquired);
    }

    private void OnShowHeroAcquired(Notification note)
    {
        dialog.Show();
        // The data must be a boxed byte: unboxing throws for null or another type, even for an int
        // with the same value.
        heroIndex = (byte)note.data!;
        var hero = (Hero)heroIndex;
        heroName.Key = $"hero.{hero}";
        description.Text = HeroAbilityInstructionBannerHelper.Of(hero)?.GetDescription() ?? "";
        // Removes the portrait of the previous showing, which would otherwise stay in the holder
        // beside the new one.
        portrait?.Destroy();
        var medallion = HeroSelectorFactory.Create(heroIndex, heroSprite);
        portrait = medallion.Object;
        medallion.StartRoutine(BreakLock(medallion, hero));
    }

    private static IEnumerator BreakLock(HeroSelector medallion, Hero hero)
    {
        medallion.IsLocked = true;
        yield return Wait.Seconds(TimeToSeeLock);
        SimpleSoundManager.Play(CommonSounds.UNLOCK);
        var padlock = medallion.lockSprite.Require<UiSprite>();
        // The padlock grows while it fades: halfway its scale is 1.75 and its alpha 0.5, at the
        // end 2.5 and 0.
        yield return Motion.ValueTo(0f, 1f, TimeToBreakLock, gone => (padlock.Object.LocalScale, padlock.Alpha) = (new(1f + 1.5f * gone), 1f - gone));
        medallion.IsLocked = false;
        BustFactory.PlayeHeroSound(hero, HeroesSounds.VOICE_GENERAL);
    }
}
