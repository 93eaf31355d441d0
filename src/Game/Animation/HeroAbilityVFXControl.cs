/*
 * Each spawn starts one routine that grows the aura from nothing to beyond its resting size, lets
 * it settle, shrinks it away and then despawns the object, while the update turns it.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>Shows everybody that a hero's ability is charged: rays spring up behind the hero, and lightning flies. The effect ends by itself.</summary>
public sealed class HeroAbilityVFXControl : VFXControl
{
    private const float SpringTime = 0.5f;
    private const float RestTime = 1f;
    private const float PeakScale = 2.9f;
    private const float RestScale = 2.4f;
    /// <summary>
    /// In radians: a full turn takes 2π / 0.5, about 12.6 seconds.
    /// </summary>
    private const float TurnASecond = 0.5f;

    public UiSprite aura { get; set; } = null!;

    public override void OnSpawn()
    {
        base.OnSpawn();
        StartRoutine(Shine());
    }

    protected override void OnUpdate() => aura.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)(TurnASecond * Clock.Time));

    private IEnumerator Shine()
    {
        try
        {
            aura.Object.LocalScale = default;
            yield return Motion.ScaleTo(aura, new(PeakScale), SpringTime, MyTween.Ease.OutBack);
            yield return Motion.ScaleTo(aura, new(RestScale), RestTime, MyTween.Ease.OutSine);
            yield return Motion.ScaleTo(aura, default, SpringTime, MyTween.Ease.InCubic);
        }
        finally
        {
            // Also reached when the routine is ended early; if a despawn ended it, the check
            // prevents a second one.
            if (isSpawned) Despawn();
        }
    }
}
