/*
 * Takes a star from above the screen, drops it on the table with a bounce while it makes half a
 * turn, lets it lie, and moves it out at the bottom. The using declaration holds the star until
 * the routine ends or is disposed.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>A sheriff's star drops onto the table, shines and is gone.</summary>
public sealed class NewSheriffInTownAnimation : ActionCardAnimationBase
{
    private const float FallTime = 0.6f;
    private const float ShineTime = 1.5f;
    private const float ExitTime = 0.3f;
    private const float FirstTouch = 0.37f;

    /// <summary>Where the sheriff's star lands: on a free part of the table.</summary>
    private static Vector3 Place => AtTable(0.88f, -0.14f);

    protected override bool EndsWhenOpponentLeaves => false;

    protected override IEnumerator Steps(object? otherData)
    {
        var sky = topCenterOffScreen.GetWorldVirtualOffsetPosition();
        using var star = Take(PropList.SheriffStar, sky);
        SimpleSoundManager.Play(NewSheriffInTownSounds.BADGE_HIT_ONE);
        // This timer runs beside the fall. OutBounce first reaches its end at about 0.36 of its
        // time, so the sound after 0.6 × 0.37 = 0.22 seconds meets the first touch.
        MyTween.Wait(this, FallTime * FirstTouch, static () => SimpleSoundManager.Play(NewSheriffInTownSounds.BADGE_FALL));
        yield return Motion.All(
            this,
            Motion.MoveTo(star, Place, FallTime, ease: MyTween.Ease.OutBounce),
            Motion.ValueTo(MathF.PI, 0f, FallTime, angle => star.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle), MyTween.Ease.OutCubic));
        yield return Wait.Seconds(ShineTime);
        yield return Motion.MoveTo(star, bottomCenterOffScreen.GetWorldVirtualOffsetPosition(), ExitTime, ease: MyTween.Ease.InCubic);
    }
}
