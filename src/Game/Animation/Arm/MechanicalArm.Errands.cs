using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Animation;

/// <content>What the arm can do: bring, fetch and carry objects, and serve drinks.</content>
public sealed partial class MechanicalArm
{
    private const float ReleaseTime = 0.5f;
    private const float DrinkHeight = 0.1f;

    /// <summary>The offset from the mechanical hand's wrist to the glass.</summary>
    private static readonly Vector3 DrinkInHand = new(0.26f, -0.02f, 0f);

    /// <summary>Puts an object into the mechanical hand, until the result is disposed of.</summary>
    public HeldProp ParentToGlove(SceneObject objectToParent) => new(objectToParent, gloveHolder);

    /// <summary>Brings an object from the edge of the screen, and leaves it at the target.</summary>
    /// <param name="deliveryObj">The object to bring.</param>
    /// <param name="offsetObjectPos">The offset from the mechanical hand to the object.</param>
    /// <param name="targetPos">Where the mechanical hand releases the object.</param>
    /// <param name="time">Seconds for each way, to the target and back.</param>
    /// <param name="onObjectReleased">Called when the mechanical hand has released the object.</param>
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

    /// <summary>Fetches an object, and takes it off the screen.</summary>
    /// <param name="objectToTake">The object to fetch.</param>
    /// <param name="time">Seconds for each way, to the object and back.</param>
    /// <param name="offsetObjectPos">The offset from the mechanical hand to the object.</param>
    /// <param name="onObjectTaken">Called when the object is grasped.</param>
    public IEnumerator TakeObject(ActionCardPropHelper objectToTake, float time, Vector3 offsetObjectPos, Action? onObjectTaken = null)
    {
        yield return Grasp(objectToTake.Object.Position - offsetObjectPos, time);
        onObjectTaken?.Invoke();
        using (ParentToGlove(objectToTake.Object)) yield return GoHome(time);
    }

    /// <summary>Takes an object from one player to another.</summary>
    /// <param name="objectToTake">The object to carry from its present place.</param>
    /// <param name="deliverToPos">Where the object is released.</param>
    /// <param name="time">Seconds for each way: to the object, to the other player, and back.</param>
    /// <param name="offsetObjectPos">The offset from the object to the mechanical hand.</param>
    /// <param name="onObjectTaken">Called when the object is grasped.</param>
    /// <param name="onObjectDelivered">Called when the mechanical hand has released the object.</param>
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

    /// <summary>Takes a bag out of one hero's round frame (ring) and drops it into another's. Parts of the bag below a frame are hidden.</summary>
    /// <param name="bag">The bag. It first appears in the ring of the robbed player.</param>
    /// <param name="targetAvatar">The player who is robbed.</param>
    /// <param name="deliverToAvatar">The player who gets the stolen bag.</param>
    /// <param name="time">Seconds for the mechanical arm's way to the bag of chips, and for its way back.</param>
    /// <param name="offsetFromHandObjectPos">The offset from the bag to the mechanical hand.</param>
    /// <param name="offsetFromAvatarRingCenter">The offset from a ring's middle to the bag in it.</param>
    /// <param name="onObjectTaken">Called when the bag of chips has left the frame (ring) around the robbed player's hero.</param>
    /// <param name="onObjectDelivered">Called when the stolen bag lies in the receiver's ring.</param>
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

    /// <summary>Brings a drink to a hero's mouth, empties it there and takes it away.</summary>
    /// <param name="drinkingObj">The drink.</param>
    /// <param name="deliverToPos">Where the glass is while the hero drinks.</param>
    /// <param name="time">Seconds for each way, to the mouth and back.</param>
    /// <param name="soundData">How the drinker sounds.</param>
    /// <param name="scaleMechArm">The scale of the arm: above 1 for an enlarged hero in front of the table.</param>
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

    /// <summary>Tilts a held glass or ladle, which stays at the hero's mouth while the mechanical hand moves round it.</summary>
    /// <param name="mouth">Where the glass or ladle is held at the hero's mouth, in world coordinates.</param>
    /// <param name="grip">The offset from the untilted mechanical hand to the glass or ladle.</param>
    /// <param name="angle">The tilt in degrees, clockwise.</param>
    public void TiltAt(Vector3 mouth, Vector3 grip, float angle)
    {
        RotateGlove(angle);
        MoveManipulatorSafely(mouth - Vector3.Transform(grip, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -float.DegreesToRadians(angle))));
    }

    /// <summary>Moves the mechanical hand to an object, and closes the hand.</summary>
    private IEnumerator Grasp(Vector3 grip, float time, float anticipation = 0.05f)
    {
        WaitFor(grip);
        AnimateTrigger(GloveHelper.Animations.PointAnim);
        yield return GoToTarget(grip, time, 0.8f, () => AnimateTrigger(GloveHelper.Animations.ReleaseAnim));
        yield return AnimateGrabWithAnticipation(anticipation);
    }

    /// <summary>
    /// Returns how far the mechanical hand's path bends to the left. On a short way, it bends only a little: otherwise, the arm would seem to withdraw.
    /// </summary>
    private float BendTo(Vector3 target) => Math.Min(MathF.Abs(manipulator.X - target.X) / 3f, 1f);
}
