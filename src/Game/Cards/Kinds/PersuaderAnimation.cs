using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm holds a revolver to the chosen player's head, cocks it, knocks against the head, and leaves.</summary>
public sealed class PersuaderAnimation : ActionCardAnimationBase
{
    private const float TimeToSwallow = 0.5f;
    private const float KnockTime = 0.25f;
    private const float HeadAngle = 25f;

    /// <summary>The seconds for which the victim looks frightened: until the revolver is gone.</summary>
    private const float TimeOfFright = 3f;

    /// <summary>The distance from the mechanical hand to the middle of the victim's ring.</summary>
    private const float Distance = 0.52f;
    private const float Back = 0.08f;

    /// <summary>The space that the revolver needs to the left of a hero. If there is less, the revolver points down at the hero's hat.</summary>
    private const float RoomBeside = 0.7f;
    private const float DownAngle = 95f;

    /// <summary>The angle at which the revolver points at a hero from below, in degrees. Used if the instruction banner is to the left of the hero.</summary>
    private const float UpAngle = -50f;
    private const float BesideBoard = 0.4f;

    protected override IEnumerator Steps(object? otherData)
    {
        var victim = Seat(((Player)otherData!).localSeatIndex);
        var isAtEdge = victim.HeroHome.X + (MathUtils.ScreenSizeInWorldUnits().X / 2f) < AtTable(RoomBeside, 0f).X;
        var isBesideBoard = victim.HeroHome.X > 0f && victim.HeroHome.Y > AtTable(0f, BesideBoard).Y;
        var degrees = isAtEdge ? DownAngle : isBesideBoard ? UpAngle : 0f;
        var angle = float.DegreesToRadians(degrees);
        var way = AtTable(MathF.Cos(angle), -MathF.Sin(angle));
        var (head, aim) = (victim.HeroHome - (way * Distance), victim.HeroHome - (way * (Distance + Back)));
        using var gun = (GunController)Take(PropList.Gun, default);
        using var arm = MechanicalArm.Take();
        arm.WaitFor(aim);
        arm.AnimateTrigger(GloveHelper.Animations.GrabAnim);
        gun.Object.Position = arm.manipulator + AtTable(0.12f, 0.02f);
        gun.Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2f);
        using var held = arm.ParentToGlove(gun.Object);
        arm.RotateGlove(degrees);
        yield return arm.GoToTarget(aim, genericAnimTime);
        Frighten();
        yield return Wait.Seconds(TimeToSwallow);
        gun.CockHammer();
        yield return Wait.Seconds(genericAnimTime);
        yield return arm.GoToTarget(head, KnockTime, ease: MyTween.Ease.InSine);
        victim.currentBust?.TiltHead(genericAnimTime, HeadAngle, 0, Frighten);
        yield return arm.GoToTarget(aim, genericExitTime);
        gun.ReleaseHammer();
        yield return Wait.Seconds(genericAnimTime);
        yield return arm.GoHome(genericAnimTime);

        void Frighten() => victim.currentBust?.PlayAnimation("surprised", seconds: TimeOfFright);
    }
}
