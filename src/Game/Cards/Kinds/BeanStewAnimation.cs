/*
 * Plays the feeding scene in one coroutine: the arm brings the pot, takes the ladle, feeds the
 * eater, puts the ladle back and carries the pot off. Steps picks the pot's place and the scale,
 * and Feed does the rest. Pot, arm and sound are held by using declarations, so they are released
 * in reverse order when Feed ends.
 */
using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm puts a pot of beans on the table, feeds the card's owner a ladle of them, and takes the pot away.</summary>
public sealed class BeanStewAnimation : ActionCardAnimationBase
{
    private const float TimeToDip = 0.5f;
    private const float ChewTime = 0.2f;

    /// <summary>Where the pot of beans stands: on a free part of the table.</summary>
    private static readonly AnimationPositioning PotPlace = new(Engine.Ui.AnchorSide.Center, new(336f, -4f, 0f));
    private static readonly AnimationPositioning PotBesideStage = new(Engine.Ui.AnchorSide.Left, new(360f, -60f, 0f));
    private static Vector3 Lift => AtTable(0f, 0.2f);

    /// <summary>The offset from the mechanical arm's hand to the ladle's bowl.</summary>
    private static Vector3 Bowl => AtTable(-0.12f, -0.3f);

    /// <summary>
    /// A hero's ability plays beside the stage with a scale taken from the enlarged bust; a played
    /// card uses the table at normal size.
    /// </summary>
    protected override IEnumerator Steps(object? otherData) =>
        OnStage(isHeroAbility
            ? Feed(Seat(currentActionCard.LocalSeatIndex), PotBesideStage, AlignBust.scaleMultiplier / 1.5f)
            : Feed(Seat(currentActionCard.LocalSeatIndex), PotPlace, 1f));

    private static IEnumerator Feed(TableAvatar eater, AnimationPositioning place, float scale)
    {
        using var boiling = new LoopingSound(BeanStewSounds.BOILING_POT);
        using var pot = (BeanStewProp)Take(PropList.BeanStew, default);
        using var arm = MechanicalArm.Take();
        arm.ScaleRigUntilReset(scale);
        // Pot and arm share one scale, and Lift and Bowl are multiplied by it below, so that the
        // hand still meets the ladle.
        pot.Object.LocalScale *= scale;
        var stand = place.GetWorldVirtualOffsetPosition();
        arm.WaitFor(stand);
        arm.AnimateTrigger(GloveHelper.Animations.GrabAnim);
        // Put the pot at the hand before parenting it, so that it travels from there to its stand.
        pot.Object.Position = arm.manipulator;
        using (arm.ParentToGlove(pot.Object)) yield return arm.GoToTarget(stand, genericAnimTime);
        // Remember where the hand let go of the pot, as the arm must return to this point to grip
        // it again.
        var handle = arm.manipulator;
        arm.AnimateTrigger(GloveHelper.Animations.ReleaseAnim);
        var ladle = pot.spoonTransform;
        // The ladle's resting point is read before it moves; the arm later brings it back here.
        var rest = ladle.Position;
        yield return arm.GoToTarget(rest, TimeToDip, 0.35f, () => arm.AnimateTrigger(GloveHelper.Animations.GrabAnim), new(0, 0.2f, MoveAtAnArc.Direction.negative));
        SimpleSoundManager.Play(BeanStewSounds.LADLE_CLING);
        using (arm.ParentToGlove(ladle))
        {
            yield return arm.GoToTarget(rest + (Lift * scale), TimeToDip, arc: new(0, 0.1f, MoveAtAnArc.Direction.positive));
            pot.Fill(true);
            var (mouth, bowl) = (MouthOf(eater), Bowl * scale);
            // The hand stops short of the mouth by the bowl's offset, because hand plus bowl has
            // to equal mouth.
            yield return arm.GoToTarget(mouth - bowl, genericAnimTime);
            yield return Wait.Seconds(ChewTime);
            SimpleSoundManager.Play(CommonSounds.HERO_SLURP, specificClip: VoiceOf(eater));
            // The ladle tips over and is emptied at full tilt, then swings back by the same angle.
            // Tilt passes the mouth as the fixed point and the bowl as the offset from the hand.
            yield return Motion.ValueTo(0f, -DrinkProp.FullTilt, TimeToDip, Tilt, MyTween.Ease.InOutSine);
            pot.Fill(false);
            yield return Motion.ValueTo(-DrinkProp.FullTilt, 0f, TimeToDip, Tilt, MyTween.Ease.InOutSine);
            yield return arm.GoToTarget(rest + (Lift * scale), genericAnimTime);
            yield return arm.GoToTarget(rest, TimeToDip);

            void Tilt(float angle) => arm.TiltAt(mouth, bowl, angle);
        }

        SimpleSoundManager.Play(BeanStewSounds.LADLE_CLING);
        arm.AnimateTrigger(GloveHelper.Animations.ReleaseAnim);
        yield return arm.GoToTarget(handle, TimeToDip, arc: new(0, 0.2f, MoveAtAnArc.Direction.negative));
        arm.AnimateTrigger(GloveHelper.Animations.GrabAnim);
        using (arm.ParentToGlove(pot.Object)) yield return arm.GoHome(genericAnimTime);
    }
}
