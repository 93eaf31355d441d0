/*
 * Shows and hides the orb with three tweens, which `FortuneTellerAnimation` runs in the order
 * `Flash`, `Appear`, `Disappear`. Each starts at the flare brightness where the one before ended:
 * 0 to 1, 1 to 0.9, then 0.9 to 0.
 */
using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>A crystal orb, which comes out of a flash of light.</summary>
public sealed class FortuneTellerProp : ActionCardPropHelper
{
    private const float FlareSize = 1.1f;

    /// <summary>The brightness of the light behind the crystal orb.</summary>
    private const float RestingFlare = 0.9f;

    private const float FlareSpeed = 12f;

    public UiSprite orbGlass { get; set; } = null!;

    public UiSprite stand { get; set; } = null!;

    public UiSprite lensFlare { get; set; } = null!;

    public IEnumerator Flash(float time)
    {
        // `Flash` is no iterator, so these two resets happen during the call, before the tween is
        // run.
        SetFlareBrightness(0f);
        Show(0f);
        return Motion.ValueTo(0f, 1f, time, SetFlareBrightness, MyTween.Ease.InOutBounce);
    }

    public IEnumerator Appear(float time) => Motion.ValueTo(0f, 1f, time, done =>
    {
        Show(done);
        SetFlareBrightness(float.Lerp(1f, RestingFlare, done));
    }, MyTween.Ease.InOutCubic);

    public IEnumerator Disappear(float time) => Motion.ValueTo(1f, 0f, time, left =>
    {
        Show(left);
        SetFlareBrightness(left * RestingFlare);
    });

    protected override void OnUpdate() => lensFlare.Object.Parent!.LocalAngles = new(0f, 0f, (float)Clock.Time * FlareSpeed);

    private void SetFlareBrightness(float value)
    {
        // The flare is opaque from half brightness on, and beyond that only grows: 0.25 gives
        // alpha 0.5 and scale 0.275, while 0.9 gives alpha 1 and scale 0.99.
        lensFlare.Alpha = Math.Min(1f, value * 2f);
        lensFlare.Object.Parent!.LocalScale = new(FlareSize * value);
    }

    private void Show(float part) => orbGlass.Alpha = stand.Alpha = part;
}
