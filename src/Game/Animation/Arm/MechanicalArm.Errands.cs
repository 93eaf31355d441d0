using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <content>The tasks of the arm.</content>
public sealed partial class MechanicalArm
{
    private const float ReleaseTime = 0.5f;
    private const float DrinkHeight = 0.1f;

    /// <summary>The way from the wrist to the glass in the hand.</summary>
    private static readonly Vector3 DrinkInHand = new(0.26f, -0.02f, 0f);

    /// <summary>Puts an object into the hand. Disposing of the result lets go of the object where it is then.</summary>
    public HeldProp ParentToGlove(SceneObject objectToParent) => new(objectToParent, gloveHolder);

    /// <summary>Brings a thing from beyond the screen and leaves it somewhere.</summary>
    /// <param name="deliveryObj">The thing.</param>
    /// <param name="offsetObjectPos">From the hand to the thing in it.</param>
    /// <param name="targetPos">Where the thing is left.</param>
    /// <param name="time">How long the way there takes, and the way home.</param>
    /// <param name="onObjectReleased">Called when the hand has let go of it.</param>
    public IEnumerator DeliverObject(
        ActionCardPropHelper deliveryObj, Vector3 offsetObjectPos, Vector3 targetPos, float time, Action? onObjectReleased = null)
    {
        WaitFor(targetPos);
        deliveryObj.Object.Position = manipulator + offsetObjectPos;
        AnimateTrigger(GloveHelper.Animations.GrabAnim);
        using (ParentToGlove(deliveryObj.Object)) yield return GoToTarget(targetPos - offsetObjectPos, time);
        AnimateTrigger(GloveHelper.Animations.ReleaseAnim);
        onObjectReleased?.Invoke();
        yield return Wait.Seconds(ReleaseTime);
        yield return GoHome(time);
    }

    /// <summary>Fetches a thing and takes it away.</summary>
    /// <param name="objectToTake">The thing.</param>
    /// <param name="time">How long the way there takes, and the way home.</param>
    /// <param name="offsetObjectPos">From the hand to the thing in it.</param>
    /// <param name="onObjectTaken">Called when the hand has it.</param>
    public IEnumerator TakeObject(ActionCardPropHelper objectToTake, float time, Vector3 offsetObjectPos, Action? onObjectTaken = null)
    {
        yield return Grasp(objectToTake.Object.Position - offsetObjectPos, time);
        onObjectTaken?.Invoke();
        using (ParentToGlove(objectToTake.Object)) yield return GoHome(time);
    }

    /// <summary>Fetches a thing and leaves it at another player's place.</summary>
    /// <param name="objectToTake">The thing; it lies where it is fetched.</param>
    /// <param name="deliverToPos">Where it is left.</param>
    /// <param name="time">How long the way there takes, and the way back.</param>
    /// <param name="offsetObjectPos">From the thing's place to that of the hand that holds it.</param>
    /// <param name="onObjectTaken">Called when the hand has it.</param>
    /// <param name="onObjectDelivered">Called when the hand has let go of it.</param>
    public IEnumerator TakeObjectAndGiveToSomeoneElse(
        ActionCardPropHelper objectToTake, Vector3 deliverToPos, float time, Vector3 offsetObjectPos, Action? onObjectTaken = null,
        Action? onObjectDelivered = null)
    {
        yield return Grasp(objectToTake.Object.Position + offsetObjectPos, time);
        onObjectTaken?.Invoke();
        using (ParentToGlove(objectToTake.Object))
        {
            yield return GoToTarget(Vector3.Lerp(manipulator, Folded, 0.5f), time * 0.5f);
            yield return GoToTarget(deliverToPos, time * 0.5f);
            AnimateTrigger(GloveHelper.Animations.ReleaseAnim);
            yield return Wait.Seconds(ReleaseTime);
        }

        onObjectDelivered?.Invoke();
        yield return GoHome(time);
    }

    /// <summary>Takes a bag out of one player's ring and drops it into another's. The rings hide the parts of the bag that are beyond their edges.</summary>
    /// <param name="bag">The bag; it appears in the first ring.</param>
    /// <param name="targetAvatar">The player who is robbed.</param>
    /// <param name="deliverToAvatar">The player who gets the bag.</param>
    /// <param name="time">How long the way to the bag takes, and the way home.</param>
    /// <param name="offsetFromHandObjectPos">From the bag to the hand that holds it.</param>
    /// <param name="offsetFromAvatarRingCenter">From a ring's middle to the bag in it.</param>
    /// <param name="onObjectTaken">Called when the bag is out of the first ring.</param>
    /// <param name="onObjectDelivered">Called when the bag lies in the second ring.</param>
    public IEnumerator StealObjectAndGiveItToSomeoneElse(
        ChipBagProp bag, TableAvatar targetAvatar, TableAvatar deliverToAvatar, float time, Vector3 offsetFromHandObjectPos,
        Vector3 offsetFromAvatarRingCenter, Action? onObjectTaken = null, Action? onObjectDelivered = null)
    {
        var depth = Math.Abs(offsetFromAvatarRingCenter.Y);
        bag.CutBy(targetAvatar);
        bag.Object.Position = targetAvatar.HeroHome + offsetFromAvatarRingCenter;
        var grip = bag.Object.Position + offsetFromHandObjectPos;
        yield return Grasp(grip, time, 0.1f);
        SimpleSoundManager.Play(CommonSounds.BAG_PICKUP);
        using (ParentToGlove(bag.Object))
        {
            yield return GoToTarget(grip + new Vector3(0f, depth * 1.5f, 0f), 1f);
            onObjectTaken?.Invoke();
            bag.CutBy(null);
            var above = deliverToAvatar.HeroHome + new Vector3(0f, depth * 0.5f, 0f);
            yield return GoToTarget(above, time * 2f, arc: new(0, BendTo(above), MoveAtAnArc.Direction.negative));
            bag.CutBy(deliverToAvatar);
            yield return GoToTarget(
                deliverToAvatar.HeroHome + offsetFromAvatarRingCenter + offsetFromHandObjectPos, 1f, 0.8f,
                () => AnimateTrigger(GloveHelper.Animations.ReleaseAnim));
        }

        SimpleSoundManager.Play(CommonSounds.BAG_DROP);
        onObjectDelivered?.Invoke();
        yield return GoHome(time);
    }

    /// <summary>Brings a drink to somebody's mouth, empties it there and takes it away.</summary>
    /// <param name="drinkingObj">The drink.</param>
    /// <param name="deliverToPos">Where the drink is drunk.</param>
    /// <param name="time">How long the way takes.</param>
    /// <param name="soundData">How the drinker sounds.</param>
    /// <param name="scaleMechArm">How large the arm is: heroes on the stage are larger than in their rings.</param>
    /// <param name="afterDrinking">Called when the glass is empty.</param>
    public IEnumerator GiveToDrink(
        DrinkProp drinkingObj, Vector3 deliverToPos, float time, IDrinkAnimationSound soundData, float scaleMechArm = 1f,
        Action? afterDrinking = null)
    {
        ScaleRigUntilReset(scaleMechArm);
        var size = scaleMechArm * ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor;
        var grip = DrinkInHand * size;
        var low = deliverToPos - new Vector3(0f, DrinkHeight, 0f);
        WaitFor(low - grip);
        drinkingObj.Object.Position = manipulator + grip;
        AnimateTrigger(GloveHelper.Animations.GrabFastAnim);
        using (ParentToGlove(drinkingObj.Object))
        {
            yield return GoToTarget(low - grip, time);
            drinkingObj.Empty(soundData, earliestSigh: 0.5f);
            yield return Motion.ValueTo(0f, 1f, DrinkProp.TiltTime, Tilt, MyTween.Ease.InOutSine);
            afterDrinking?.Invoke();
            yield return Motion.ValueTo(1f, 0f, DrinkProp.TiltTime, Tilt, MyTween.Ease.InOutSine);
            yield return Wait.Seconds(ReleaseTime);
            yield return GoHome(time);
        }

        void Tilt(float part) => TiltAt(Vector3.Lerp(low, deliverToPos, part), grip, part * DrinkProp.FullTilt);
    }

    /// <summary>Tilts the glass or ladle in the hand. It stays at the mouth, and the hand moves round it.</summary>
    /// <param name="mouth">The place of the glass or ladle, in the world.</param>
    /// <param name="grip">The way from the hand to the glass or ladle while that is upright.</param>
    /// <param name="angle">The tilt in degrees, clockwise.</param>
    public void TiltAt(Vector3 mouth, Vector3 grip, float angle)
    {
        RotateGlove(angle);
        MoveManipulatorSafely(mouth - Vector3.Transform(grip, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -float.DegreesToRadians(angle))));
    }

    /// <summary>Reaches in for something and closes the hand round it.</summary>
    private IEnumerator Grasp(Vector3 grip, float time, float anticipation = 0.05f)
    {
        WaitFor(grip);
        AnimateTrigger(GloveHelper.Animations.PointAnim);
        yield return GoToTarget(grip, time, 0.8f, () => AnimateTrigger(GloveHelper.Animations.ReleaseAnim));
        yield return AnimateGrabWithAnticipation(anticipation);
    }

    /// <summary>Returns how far the hand's way bends to the left. With a wider bend, the arm would seem to go home and come back.</summary>
    private float BendTo(Vector3 target) => Math.Min(MathF.Abs(manipulator.X - target.X) / 3f, 1f);
}
