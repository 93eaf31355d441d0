using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <content>
/// Where the hero looks. Targets are points in the world. Their distances are divided by the hero's size, so that large and small heroes turn equally far.
/// </content>
public sealed partial class AlignBust
{
    /// <summary>The share of the head's turning time that the eyes save: at 0.6, the eyes turn in 0.4 of that time.</summary>
    public const float FastEyes = 0.6f;

    private const float MinTummyRotX = -90f;
    private const float StartTummyRotZ = 0f;
    private const float MinHeadRotX = 0f;

    /// <summary>How far the eyes can turn about their y and z axes, in degrees.</summary>
    public static readonly Vector2 EYE_LIMIT_ANGLE = new(30f, 20f);

    private Vector3 _lookAtWorldPos;
    private Vector3 _eyesLookAtWorldPos;
    private int lookAtAnimId = -1;
    private int eyesLookAtAnimId = -1;

    public float maxTummyRotX { get; set; } = -60f;

    public float maxTummyRotZ { get; set; } = 15f;

    public float maxHeadRotX { get; set; } = 15f;

    public float headRotY { get; set; }

    public float startHeadRotZ { get; set; } = -28.48456f;

    public float maxHeadRotZ { get; set; } = 15f;

    /// <summary>The point that the hero looks at, or is turning to.</summary>
    public Vector3 lookAtTargetWorldPos { get; private set; }

    /// <summary>Where the hero looks when there is nothing to see: straight ahead.</summary>
    public Vector3 NeutralWorldPos => Object.Position + BodySize * new Vector3(
        headInitialEuler.X / maxHeadRotX, MathF.Abs((maxHeadRotZ - (360f - headInitialEuler.Z)) / (2f * maxHeadRotZ)), -2f);

    /// <summary>The hero's size, in world units.</summary>
    private float BodySize => 0.61f * Object.Scale.Y / UiRoot.Scale;

    /// <summary>Turns the hero towards a point. The eyes arrive earlier than the head, by the given share of the time.</summary>
    public void LookAtPos(Vector3 pos, float time, float fastEyesPercentage, Action? onComplete)
    {
        lookAtTargetWorldPos = pos;
        MyTween.StopAnimation(this, [lookAtAnimId, eyesLookAtAnimId]);
        eyesLookAtAnimId = MyTween.ValueTo(
            this, _eyesLookAtWorldPos, pos, time - time * fastEyesPercentage, now => _eyesLookAtWorldPos = now, ease: MyTween.Ease.OutCubic);

        // The eyes are above the head's joint. Aim the joint lower by this height, so that the eyes point at the target.
        var eyesHeight = eyeLeftJoint is null ? 0f : eyeLeftJoint.Position.Y - headJoint.Position.Y;
        lookAtAnimId = MyTween.ValueTo(
            this, _lookAtWorldPos, pos with { Y = pos.Y - eyesHeight }, time, now => _lookAtWorldPos = now, ease: MyTween.Ease.OutCubic, onComplete: () =>
            {
                RecordNeutralPose();
                onComplete?.Invoke();
            });
    }

    private void TurnToTarget()
    {
        TurnEye(eyeLeftJoint, eyeLeftInitialEuler);
        TurnEye(eyeRightJoint, eyeRightInitialEuler);
        var d = (_lookAtWorldPos - Object.Position) / BodySize;
        tummyJoint.LocalAngles = JointAngles(d, breathRotY, MinTummyRotX, maxTummyRotX, StartTummyRotZ, maxTummyRotZ, isFlipped: true);
        headJoint.LocalAngles = JointAngles(d, headRotY, MinHeadRotX, maxHeadRotX, startHeadRotZ, maxHeadRotZ, isFlipped: false);
    }

    private static Vector3 JointAngles(Vector3 d, float y, float xMin, float xMax, float zRest, float zRange, bool isFlipped)
    {
        var across = Math.Clamp(d.X, -1f, 1f);
        var z = float.Lerp(zRange, -zRange, Math.Clamp(d.Y, 0f, 1f)) + zRest;
        var x = float.Lerp(xMin, xMax, MathF.Abs(across));
        if (across > 0f) return new(x, y, z);
        return isFlipped ? new(x, y - 180f, z + 180f) : new(-x, y, z);
    }

    private void TurnEye(SceneObject? eye, Vector3 initial)
    {
        if (eye is null) return;
        var from = eye.Position;
        var target = _eyesLookAtWorldPos;
        // Always look at a point in front of the hero: for seats beside or behind, the eyes would turn into the head.
        target.Z = MathF.Min(target.Z, from.Z - BodySize);
        var angles = MathUtils.AimAtTarget(from, target, aimAxis: 0, verticalAxis: 2, horizontalAxis: 1, invertedV: false, invertedH: true);
        angles.Y = MathUtils.EstimatedClampStabilisedAngle(angles.Y, initial.Y - EYE_LIMIT_ANGLE.X, initial.Y + EYE_LIMIT_ANGLE.X);
        angles.Z = MathUtils.EstimatedClampStabilisedAngle(angles.Z, initial.Z - EYE_LIMIT_ANGLE.Y, initial.Z + EYE_LIMIT_ANGLE.Y);
        eye.Angles = angles;
    }
}
