using System.Numerics;

namespace Faceoff.GameCore.TableOverlays;

/// <content>Moves of the joints, while the hero stays in place.</content>
public sealed partial class AlignBust
{
    /// <summary>Tilts the head one way and back.</summary>
    /// <param name="time">Seconds for the way there and back together.</param>
    /// <param name="angleAmount">The angle of the tilt, in degrees.</param>
    /// <param name="axis">The axis of the tilt: 0 for x, 1 for y, 2 for z.</param>
    /// <param name="onComplete">Called when the move is over.</param>
    public void TiltHead(float time, float angleAmount, int axis, Action? onComplete)
    {
        SetManualAnimationOverride(true);
        Tilt(v => v, () => Tilt(v => angleAmount - v, () => EndMove(onComplete)));

        void Tilt(Func<float, float> angle, Action next) => currentManualAnimationId.FreshAdd = MyTween.ValueTo(
            this, 0f, angleAmount, time / 2f,
            v =>
            {
                var angles = headInitialEuler;
                angles[axis] += angle(v);
                headJoint.LocalAngles = MathUtils.StabiliseVector3Angles(angles);
            },
            onComplete: InThisMove(next));
    }

    /// <summary>Brings the joints to where they were when the bust was made.</summary>
    public void ResetJoints(float time, Action? onComplete = null)
    {
        SetManualAnimationOverride(true);
        var initial = new JointPose(tummyInitialEuler, headInitialEuler, joint3InitialEuler, eyeLeftInitialEuler, eyeRightInitialEuler);
        if (time > 0f)
        {
            EaseTo(initial, time, onComplete);
            return;
        }

        Approach(initial, 1f);
        EndMove(onComplete);
    }

    /// <summary>Brings the hero's joints back to the pose in which the last <see cref="LookAtPos"/> has ended.</summary>
    public void ResetJointsToNeutralPos(float time, Action onComplete)
    {
        SetManualAnimationOverride(true, stopCurrentAnimations: false);
        EaseTo(new(tummyNuetralEuler, headNuetralEuler, joint3NeutralEuler, eyeLeftNeutrlEuler, eyeRightNeutrlEuler), time, onComplete);
    }

    private void EaseTo(JointPose pose, float time, Action? onComplete) => MyTween.ValueTo(
        this, 0f, 1f, time, part => Approach(pose, part), ease: MyTween.Ease.InOutSine, onComplete: InThisMove(() => EndMove(onComplete)));

    private void Approach(in JointPose pose, float part)
    {
        tummyJoint.LocalRotation = Towards(tummyJoint.LocalRotation, pose.Tummy);
        headJoint.LocalRotation = Towards(headJoint.LocalRotation, pose.Head);
        joint3Joint.LocalRotation = Towards(joint3Joint.LocalRotation, pose.Joint3);
        if (eyeLeftJoint is not null) eyeLeftJoint.Rotation = Towards(eyeLeftJoint.Rotation, pose.LeftEye);
        if (eyeRightJoint is not null) eyeRightJoint.Rotation = Towards(eyeRightJoint.Rotation, pose.RightEye);

        Quaternion Towards(Quaternion from, Vector3 angles) => Quaternion.Lerp(from, Angles.ToRotation(angles), part);
    }

    /// <summary>Gives the joints back to the hero's own animations.</summary>
    private void EndMove(Action? onComplete)
    {
        SetManualAnimationOverride(false);
        onComplete?.Invoke();
    }

    /// <summary>The angles of all joints; those of the eyes are relative to the world.</summary>
    private readonly record struct JointPose(Vector3 Tummy, Vector3 Head, Vector3 Joint3, Vector3 LeftEye, Vector3 RightEye);
}
