/*
 * Brings the gun in, fires at the seats listed in `otherData`, and takes the gun away again.
 * `GatlingGun.Play` supplies the seat indices with one action per target, in the same order, and
 * each action delivers that target's chips to the pot. The gun itself is run by
 * `GatlingGunController`: `Fire` starts it, `Aim` turns it, and disposing of the result of `Fire`
 * stops it. `Tremble` shows the hits on one victim.
 */
using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// The local player's gatling gun rolls in where the betting buttons are; another player's gun grows out of the card. Each gun shoots at one target after the
/// other.
/// </summary>
public sealed class GatlingGunAnimation : ActionCardAnimationBase
{
    private const float WaitOnEach = 0.5f;
    private const float TrembleWidth = 3f;
    private const int FlashesOnEach = 6;
    private const float OthersGun = 0.55f;

    /// <summary>The offset from the local player's gun to its callout text, "RATATAT!".</summary>
    private static readonly Vector3 WordBeside = new(-245f, 130f, 0f);
    private static readonly Vector3 WordAbove = new(0f, 205f, 0f);

    private static readonly AnimationPositioning ShowPositioning = new(AnchorSide.BottomRight, new(-216f, 128f, 0f));
    private static readonly AnimationPositioning HidePositioning = new(AnchorSide.BottomRight, new(-216f, -336f, 0f));

    protected override IEnumerator Steps(object? otherData)
    {
        var isMine = currentActionCard.LocalSeatIndex == 0;
        var hidden = isMine ? HidePositioning.GetWorldVirtualOffsetPosition() : Seat(currentActionCard.LocalSeatIndex).playedCardPosition.Position;
        using var gun = (GatlingGunController)Take(PropList.GatlingGun, hidden);
        // The full size is read before the scale is set to zero below, as `ScaleTo` needs it as
        // its goal. A scale of 0.94 would give 0.517.
        var size = gun.Object.LocalScale * OthersGun;
        gun.word.Object.LocalPosition = isMine ? WordBeside : WordAbove;
        if (!isMine) gun.Object.LocalScale = default;
        yield return isMine
            ? Motion.MoveTo(gun, ShowPositioning.GetWorldVirtualOffsetPosition(), genericAnimTime)
            : Motion.ScaleTo(gun, size, genericAnimTime, MyTween.Ease.OutBack);
        // The block ends before the gun turns back, so that it no longer fires while it swings to
        // its resting angle.
        using (gun.Fire())
        {
            var victims = Array.ConvertAll((int[])otherData!, Seat);
            // The array must not be empty; `GatlingGun.Play` starts the animation only if there is
            // a target.
            victims[0].PlayFaceAnimation("surprised");
            for (var i = 0; i < victims.Length; i++)
            {
                yield return gun.Aim(victims[i].HeroHome, genericAnimTime);
                while (!gun.IsFiring) yield return null;
                InvokeNextIntermediateAction();
                if (i + 1 < victims.Length) victims[i + 1].PlayFaceAnimation("sad");
                yield return Tremble(victims[i]);
                victims[i].PlayFaceAnimation("dizzy");
            }
        }

        yield return gun.TurnBack(genericExitTime);
        yield return isMine
            ? Motion.MoveTo(gun, hidden, genericAnimTime, ease: MyTween.Ease.InCubic)
            : Motion.ScaleTo(gun, default, genericAnimTime, MyTween.Ease.InCubic);
    }

    private static IEnumerator Tremble(TableAvatar victim)
    {
        using var burst = new HitBurst(victim);
        var hero = victim.hero.Object;
        try
        {
            yield return Motion.ValueTo(0f, 1f, WaitOnEach, part =>
            {
                // The burst is shown in even sixths of the time and hidden in odd ones: at part
                // 0.2, 1.2 is cut to 1, so it is hidden; at 0.4, 2.4 is cut to 2, so it is shown.
                burst.IsShown = (int)(part * FlashesOnEach) % 2 == 0;
                var (sin, cos) = MathF.SinCos(hero.World.Random.NextSingle() * MathF.Tau);
                // Each offset starts from `HeroHome` and not from the last position, so the hero
                // can't drift away.
                hero.Position = victim.HeroHome + (new Vector3(cos, sin, 0f) * TrembleWidth * UiRoot.Scale);
            });
        }
        finally
        {
            hero.Position = victim.HeroHome;
        }
    }
}
