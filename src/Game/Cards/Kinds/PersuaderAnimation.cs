using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm holds a revolver to somebody's head, cocks it, knocks once to be understood, and leaves.</summary>
public sealed class PersuaderAnimation : ActionCardAnimationBase
{
    private const float TimeToSwallow = 0.5f;
    private const float KnockTime = 0.25f;
    private const float HeadAngle = 25f;

    /// <summary>From the middle of a ring to the hand that holds the revolver.</summary>
    private static readonly Vector3 AtHead = new(-0.42f, 0f, 0f);
    private static readonly Vector3 Back = new(-0.1f, 0f, 0f);
    private static readonly Vector3 GripInHand = new(0.12f, 0.02f, 0f);

    protected override IEnumerator Steps(object? otherData)
    {
        var victim = Seat(((Player)otherData!).localSeatIndex);
        var (head, aim) = (victim.HeroHome + AtHead, victim.HeroHome + AtHead + Back);
        using var gun = (GunController)Take(PropList.Gun, default);
        using var arm = MechanicalArm.Take();
        arm.isGiroGlove = true;
        arm.AnimateTrigger(GloveHelper.Animations.GrabAnim);
        var home = arm.manipulator;
        gun.Object.Position = home + GripInHand;
        gun.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f);
        using var held = arm.ParentToGlove(gun.Object);
        yield return arm.GoToTarget(aim, genericAnimTime, arc: new(1, 0.2f, MoveAtAnArc.Direction.positive));
        victim.PlayFaceAnimation("surprised");
        yield return Wait.Seconds(TimeToSwallow);
        GameController.PlaySound(CommonSounds.GUN_COCKING);
        yield return Wait.Seconds(genericAnimTime);
        yield return arm.GoToTarget(head, KnockTime, ease: MyTween.Ease.InSine);
        victim.currentBust?.TiltHead(genericAnimTime, HeadAngle, 0, null);
        yield return arm.GoToTarget(aim, genericExitTime);
        yield return Wait.Seconds(genericAnimTime);
        yield return arm.GoToTarget(home, genericAnimTime);
    }
}
