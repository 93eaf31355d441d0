/*
 * Shows a picture with a number below it for prizes that are plain amounts. Subclasses supply the
 * sprite, sound and layout; the base class shows, animates and redeems the prize.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>A pile of chips, gold or XP, with its amount.</summary>
public abstract class PrizeViewSprite : PrizeViewBase
{
    private const float FontSize = 35f;

    private UiLabel label = null!;

    protected abstract string spriteName { get; }

    protected virtual float NumberBelow => 40f;

    protected virtual float Scale => 1f;

    protected abstract string Sound { get; }

    /// <summary>
    /// Runs while the view is built, before Init has set parcelData, so overrides of spriteName,
    /// Scale and NumberBelow must not depend on the prize.
    /// </summary>
    protected override void CreateVisualAsset(SceneObject stand)
    {
        Parts.Sprite(stand, spriteName, new(0f, 8f)).Object.LocalScale = new(Scale);
        label = CreateWidgetAssetPresets.SaloonLabel("Amount", "", stand);
        (label.FontSize, label.EffectDistance, label.EffectColor, label.Color) = (FontSize, 3.5f, Parts.Ink, Parts.Cream);
        label.Object.LocalPosition = new(0f, -NumberBelow, 0f);
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        label.Text = parcelData.Amount.WithCommas();
        SimpleSoundManager.Play(Sound);
    }
}
