/*
 * Drops the barrel, burns its fuse and blows it up, strictly in that order. Steps moves and scales
 * the prop itself, then leaves the explosion to the prop's Explode. The barrel stays taken until
 * all effects are over, while the fuse's sound has a shorter scope of its own.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A barrel of dynamite falls onto the table, its fuse burns down, and it explodes.</summary>
public sealed class ExplosiveBarrelAnimation : ActionCardAnimationBase
{
    private const float FallTime = 0.3f;
    private const float SquashTime = 0.06f;
    private const float RiseTime = 0.2f;
    private const float FuseTime = 1.2f;
    private const float SwellTime = 0.25f;

    private static readonly Vector3 Squashed = new(1.15f, 0.85f, 1f);

    /// <summary>Where the barrel of dynamite stands.</summary>
    internal static Vector3 Place => AtTable(0f, 0.12f);

    protected override IEnumerator Steps(object? otherData)
    {
        using var barrel = (ExplosiveBarrelProp)Take(PropList.ExplosiveBarrel, topCenterOffScreen.GetWorldVirtualOffsetPosition());
        // This scope ends before the explosion, so that the hissing stops when the bang begins.
        using (new LoopingSound(ExplosiveBarrelSounds.FUSE))
        {
            yield return Motion.MoveTo(barrel, Place, FallTime, ease: MyTween.Ease.InCubic);
            SimpleSoundManager.Play(CommonSounds.CHECK_CALL_KNOCK);
            yield return Motion.ScaleTo(barrel, Squashed, SquashTime);
            yield return Motion.ScaleTo(barrel, Vector3.One, RiseTime, MyTween.Ease.OutBack);
            yield return Wait.Seconds(FuseTime);
            // The barrel swells twice, for 0.25 seconds each time, as a last warning.
            for (var times = 0; times < 2; times++)
            {
                yield return Motion.ScaleTo(barrel, new(1.08f), SwellTime / 2f);
                yield return Motion.ScaleTo(barrel, Vector3.One, SwellTime / 2f);
            }
        }

        SimpleSoundManager.Play(ExplosiveBarrelSounds.EXPLODE);
        // Call this before waiting for the explosion, so that the caller's action starts with the
        // blast and not after it.
        InvokeNextIntermediateAction();
        yield return Motion.All(this, [barrel.Explode(), .. HopOfBoard()]);
    }
}
