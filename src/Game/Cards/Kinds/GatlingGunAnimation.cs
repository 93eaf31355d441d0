using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>The gun rolls up where the betting board was, sweeps over everybody it is aimed at, and rolls off.</summary>
public sealed class GatlingGunAnimation : ActionCardAnimationBase
{
    private const float WaitOnEach = 0.5f;
    private const float TrembleWidth = 3f;
    private const int FlashesOnEach = 6;

    private static readonly AnimationPositioning ShowPositioning = new(AnchorSide.BottomRight, new(-216f, 128f, 0f));
    private static readonly AnimationPositioning HidePositioning = new(AnchorSide.BottomRight, new(-216f, -336f, 0f));

    protected override IEnumerator Steps(object? otherData)
    {
        using var gun = (GatlingGunController)Take(PropList.GatlingGun, HidePositioning.GetWorldVirtualOffsetPosition());
        yield return Motion.MoveTo(gun, ShowPositioning.GetWorldVirtualOffsetPosition(), genericAnimTime);
        using (gun.Fire())
        {
            var victims = Array.ConvertAll((int[])otherData!, Seat);
            victims[0].PlayFaceAnimation("surprised");
            for (var i = 0; i < victims.Length; i++)
            {
                yield return gun.Aim(victims[i].HeroHome, genericAnimTime);
                InvokeNextIntermediateAction();
                if (i + 1 < victims.Length) victims[i + 1].PlayFaceAnimation("sad");
                yield return Tremble(victims[i]);
                victims[i].PlayFaceAnimation("dizzy");
            }
        }

        yield return gun.TurnBack(genericExitTime);
        yield return Motion.MoveTo(gun, HidePositioning.GetWorldVirtualOffsetPosition(), genericAnimTime, ease: MyTween.Ease.InCubic);
    }

    private static IEnumerator Tremble(TableAvatar victim)
    {
        using var burst = new HitBurst(victim);
        var hero = victim.hero.Object;
        try
        {
            yield return Motion.ValueTo(0f, 1f, WaitOnEach, part =>
            {
                burst.IsShown = (int)(part * FlashesOnEach) % 2 == 0;
                var (sin, cos) = MathF.SinCos(hero.World.Random.NextSingle() * MathF.Tau);
                hero.Position = victim.HeroHome + (new Vector3(cos, sin, 0f) * TrembleWidth * UiRoot.Scale);
            });
        }
        finally
        {
            hero.Position = victim.HeroHome;
        }
    }
}
