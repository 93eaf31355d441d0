using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// The mechanical arm: it reaches over the table to bring drinks, carry bags of chips and punch heroes. Only one animation at a time can use it, by <c>using
/// var arm = MechanicalArm.Take();</c>. Disposing of the arm parks it beyond the left edge of the screen. All positions are in the world.
/// </summary>
public sealed partial class MechanicalArm : HxInstanceMB<MechanicalArm>, IDisposable
{
    private const int NumberOfSegments = 14;
    private const float OffScreenPadding = 30f;
    private const float GloveWidth = 150f;
    private const float FoldedBeyondLimit = 0.05f;
    private const float AnticipationTime = 0.3f;
    private const float SnatchTime = 0.1f;

    private static readonly Vector2 SoundPitchHighLow = new(0.2f, -0.2f);

    private readonly Segment[] segments = new Segment[NumberOfSegments];
    private GloveHelper[] gloves = [];
    private SceneObject gloveHolder = null!;
    private SceneObject chain = null!;
    private MechanicalArmShadowCasterManager armMimic = null!;
    private float wristAngle;

    public enum GloveTypes
    {
        Normal = 0,
        Boxing = 1,
    }

    public static bool HasBeenCreated => InstanceIfAny?.gloves.Length > 0;

    /// <summary>Where the mechanical hand is, in the world.</summary>
    public Vector3 manipulator { get; private set; }

    public GloveHelper Glove { get; private set; } = null!;

    private float minSegmentsExtension => Segment.minExtensionLimit * NumberOfSegments * Object.Scale.X;

    private float HalfScreenWidth => World.Machine.Screen.Aspect * UiRoot.WorldHeight / 2f;

    /// <summary>Returns the arm, ready for use. The caller disposes of it at the end.</summary>
    public static MechanicalArm Take()
    {
        var arm = Instance;
        if (!HasBeenCreated) arm.Create();
        arm.chain.IsActive = true;
        arm.ResetWholeRig();
        return arm;
    }

    /// <summary>Hides the mechanical arm.</summary>
    public void Dispose()
    {
        ResetWholeRig();
        chain.IsActive = false;
    }

    /// <summary>Moves the mechanical arm's shoulder, and folds the arm.</summary>
    public void ManualRelocateWholeRig(Vector3 newPos)
    {
        PlaceShoulder(newPos);
        MoveManipulatorSafely(Folded);
    }

    public void MoveManipulatorSafely(Vector3 newPos)
    {
        manipulator = newPos with { Z = Object.Position.Z };
        LayOut();
    }

    /// <summary>Scales the arm, and parks it beyond the edge of the screen. Disposing of the arm resets its scale.</summary>
    public void ScaleRigUntilReset(float scaleMultiplier)
    {
        Object.LocalScale = new(scaleMultiplier);
        Park(Object.Position.Y);
    }

    public void ChangeGlove(GloveTypes type)
    {
        foreach (var glove in gloves) glove.Object.IsActive = false;
        Glove = gloves[(int)type];
        Glove.Object.IsActive = true;
    }

    /// <summary>Turns the mechanical hand at the wrist, in degrees, clockwise.</summary>
    public void RotateGlove(float angle)
    {
        wristAngle = float.DegreesToRadians(angle);
        LayOut();
    }

    public void AnimateTrigger(GloveHelper.Animations animation) => Glove.Animate(animation);

    /// <summary>Moves the mechanical hand.</summary>
    /// <param name="target">Where the mechanical hand moves to.</param>
    /// <param name="time">The seconds that the move takes.</param>
    /// <param name="triggerAtSomePoint">The part of the way, from 0 to 1, at which <paramref name="atSomePoint"/> is called.</param>
    /// <param name="atSomePoint">Called on the way, at <paramref name="triggerAtSomePoint"/>.</param>
    /// <param name="arc">The arc of the move; null for a straight line.</param>
    /// <param name="ease">The easing of the move.</param>
    public IEnumerator GoToTarget(
        Vector3 target, float time, float triggerAtSomePoint = 1f, Action? atSomePoint = null, MoveAtAnArc? arc = null,
        MyTween.Ease ease = MyTween.Ease.InOutSine)
    {
        var (start, shoulder) = (manipulator, Object.Position);
        var beside = isAtEdge ? shoulder with { Y = ClearHeightFor(target, wanted: shoulder.Y) } : shoulder;
        using var sound = SoundOfMove(target);
        yield return Motion.ValueTo(0f, 1f, time, Move, ease);

        void Move(float done)
        {
            PlaceShoulder(Vector3.Lerp(shoulder, beside, MathF.Min(done * ShoulderPace, 1f)));
            var place = Vector3.Lerp(start, target, done);
            MoveManipulatorSafely(arc?.MakeArc(place, done, MyTween.Ease.OutCubic) ?? place);
            if (done < triggerAtSomePoint || atSomePoint is null) return;
            atSomePoint();
            atSomePoint = null;
        }
    }

    /// <summary>Closes the mechanical hand with a jerk: a little back, then quickly forwards.</summary>
    public IEnumerator AnimateGrabWithAnticipation(float anticipationStrength)
    {
        var start = manipulator;
        var back = Vector3.Lerp(start, Object.Position, anticipationStrength);
        yield return Wait.Seconds(AnticipationTime);
        AnimateTrigger(GloveHelper.Animations.GrabAnim);
        yield return Motion.ValueTo(0f, 1f, AnticipationTime, done => MoveManipulatorSafely(Vector3.Lerp(start, back, done)), MyTween.Ease.OutSine);
        yield return Motion.ValueTo(0f, 1f, SnatchTime, done => MoveManipulatorSafely(Vector3.Lerp(back, start, done)), MyTween.Ease.InSine);
    }

    private void Create()
    {
        chain = Parts.At(Object, "Chain", active: false);
        for (var i = 0; i < segments.Length; i++) segments[i] = new(i, chain, isLast: i == segments.Length - 1);
        gloveHolder = Parts.At(chain, "Glove Holder");
        gloves = [GloveHelper.White(gloveHolder), GloveHelper.Boxing(gloveHolder)];
        armMimic = chain.Add<MechanicalArmShadowCasterManager>();
        // This layer stays sharp while the table is blurred.
        Object.SetLayerOfAll(Layer.UI);
    }

    private void ResetWholeRig()
    {
        Object.LocalScale = Vector3.One;
        (isAtEdge, wristAngle) = (false, 0f);
        ChangeGlove(GloveTypes.Normal);
        AnimateTrigger(GloveHelper.Animations.PointAnim);
        Park(0f);
    }

    private void Park(float y) => ManualRelocateWholeRig(
        new(-(HalfScreenWidth + minSegmentsExtension + ((GloveWidth + OffScreenPadding) * Object.Scale.X)), y, Object.Position.Z));

    /// <summary>Stretches and turns the mechanical arm, so that it reaches from its shoulder to its hand.</summary>
    private void LayOut()
    {
        var reach = manipulator - Object.Position;
        var angle = MathF.Atan2(reach.Y, reach.X);
        Object.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle);
        var extension = Extension(reach);
        foreach (var segment in segments) segment.UpdateSegemnt(extension);
        gloveHolder.LocalPosition = new(extension * (NumberOfSegments - 1), 0f, 0f);
        gloveHolder.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -wristAngle - (isAtEdge ? angle : 0f));
        armMimic.DriveShadow(angle, manipulator);
    }

    /// <summary>Returns the length of each pair of crossed bars when the arm reaches this far.</summary>
    private float Extension(Vector3 reach) => reach.Length() / Object.Scale.X / (NumberOfSegments - 1);

    private LoopingSound SoundOfMove(Vector3 target)
    {
        var sound = new LoopingSound(CommonSounds.HAND_EXTENSION);
        var angle = MathUtils.AimAtTarget2D(new(manipulator.X, manipulator.Y), new(target.X, target.Y));
        sound.SetPitch(angle > 180f
            ? 1f + ((360f - angle) / -180f * SoundPitchHighLow.Y)
            : 1f + (angle / 180f * SoundPitchHighLow.X));
        return sound;
    }
}
