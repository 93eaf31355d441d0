using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A barrel of dynamite falls onto the table, burns down its fuse and goes off. It is the loudest moment of the game.</summary>
public sealed class ExplosiveBarrelAnimation : ActionCardAnimationBase
{
    private const float FallTime = 0.6f;
    private const float FuseTime = 1.2f;
    private const float SwellTime = 0.25f;

    private static readonly Vector3 Place = new(0f, 0.12f, 0f);

    protected override IEnumerator Steps(object? otherData)
    {
        using var barrel = (ExplosiveBarrelProp)Take(PropList.ExplosiveBarrel, topCenterOffScreen.GetWorldVirtualOffsetPosition());
        using (new LoopingSound(ExplosiveBarrelSounds.FUSE))
        {
            yield return Motion.MoveTo(barrel, Place, FallTime, ease: MyTween.Ease.OutBounce);
            yield return Wait.Seconds(FuseTime);
            for (var times = 0; times < 2; times++)
            {
                yield return Motion.ScaleTo(barrel, new(1.08f), SwellTime / 2f);
                yield return Motion.ScaleTo(barrel, Vector3.One, SwellTime / 2f);
            }
        }

        GameController.PlaySound(ExplosiveBarrelSounds.EXPLODE);
        InvokeNextIntermediateAction();
        yield return barrel.Explode();
    }
}
