using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>The mechanical arm lays a trap in front of the player who wants to fold. The trap trembles, snaps shut, and is taken away again.</summary>
public sealed class BearTrapAnimation : ActionCardAnimationBase
{
    private const float TimeToBring = 1.2f;
    private const float TimeToTremble = 0.43f;
    private const float SnapTime = 0.034f;
    private const float OpenTime = 0.25f;
    private const float TrembleAngle = 0.06f;
    private const float TremblesASecond = 14f;

    /// <summary>The scale of the bear trap: small enough not to cover the hero's face.</summary>
    private const float Size = 0.65f;
    private const float HopTime = 0.12f;
    private const float HopSize = 1.15f;

    /// <summary>The offset from the middle of a hero's ring to the bear trap in front of it.</summary>
    private static Vector3 AtSeat => AtTable(0f, -0.25f);

    /// <summary>The offset from the mechanical arm's hand to the trap.</summary>
    private static Vector3 InHand => AtTable(0.34f, 0f);

    protected override IEnumerator Steps(object? otherData)
    {
        var place = Seat(((Player)otherData!).localSeatIndex).HeroHome + AtSeat;
        using var trap = (BearTrapProp)Take(PropList.BearTrap, default);
        trap.Object.LocalScale *= Size;
        using var arm = MechanicalArm.Take();
        var isLaid = false;
        yield return Motion.All(this, arm.DeliverObject(trap, InHand, place, TimeToBring, () => isLaid = true), Snap());
        SimpleSoundManager.Play(BearTrapSounds.TRAP_OPEN);
        yield return Motion.All(this, trap.Open(OpenTime), arm.TakeObject(trap, genericExitTime, InHand));

        IEnumerator Snap()
        {
            while (!isLaid) yield return null;
            yield return Tremble(trap);
            SimpleSoundManager.Play(BearTrapSounds.TRAP_CLOSE);
            yield return trap.Shut(SnapTime);
            InvokeNextIntermediateAction();
            var size = trap.Object.LocalScale;
            yield return Motion.ScaleTo(trap, size * HopSize, HopTime);
            yield return Motion.ScaleTo(trap, size, HopTime, MyTween.Ease.InCubic);
            yield return Wait.Seconds(genericAnimTime);
        }
    }

    private static IEnumerator Tremble(BearTrapProp trap) => Motion.ValueTo(0f, 1f, TimeToTremble, done => trap.Object.Rotation =
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, done < 1f ? done * TrembleAngle * MathF.Sin(done * TimeToTremble * TremblesASecond * MathF.Tau) : 0f));
}
