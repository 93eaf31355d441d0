using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>The gun rolls up where the betting board was, sweeps over everybody it is aimed at, and rolls off.</summary>
public sealed class GatlingGunAnimation : ActionCardAnimationBase
{
    private const float WaitOnEach = 0.5f;

    private static readonly AnimationPositioning ShowPositioning = new(AnchorSide.Right, new(-216f, -256f, 0f));
    private static readonly AnimationPositioning HidePositioning = new(AnchorSide.Right, new(-216f, -720f, 0f));

    protected override IEnumerator Steps(object? otherData)
    {
        using var gun = (GatlingGunController)Take(PropList.GatlingGun, HidePositioning.GetWorldVirtualOffsetPosition());
        yield return Motion.MoveTo(gun, ShowPositioning.GetWorldVirtualOffsetPosition(), genericAnimTime);
        using (gun.Fire())
        {
            foreach (var seat in (int[])otherData!)
            {
                yield return gun.Aim(Seat(seat).HeroHome, genericAnimTime);
                Seat(seat).PlayFaceAnimation("dizzy");
                yield return Wait.Seconds(WaitOnEach);
            }
        }

        yield return gun.TurnBack(genericExitTime);
        yield return Motion.MoveTo(gun, HidePositioning.GetWorldVirtualOffsetPosition(), genericAnimTime, ease: MyTween.Ease.InCubic);
    }
}
