using System.Numerics;
using Faceoff.GameCore.TableOverlays.Busts;

namespace Faceoff.GameCore.TableOverlays;

/// <content>The joints that the game moves, and how the picture follows them.</content>
public sealed partial class AlignBust
{
    private const float ToRadians = MathF.PI / 180f;

    /// <summary>The largest angle by which the head nods, up or down, in degrees.</summary>
    private const float MaxPitch = 20f;

    private const float TimeToFace = 0.25f;

    private SceneObject tummyJoint = null!, headJoint = null!, joint3Joint = null!;
    private SceneObject? eyeLeftJoint, eyeRightJoint;
    private Vector3 tummyInitialEuler, headInitialEuler, joint3InitialEuler, eyeLeftInitialEuler, eyeRightInitialEuler;
    private Vector3 tummyNuetralEuler, headNuetralEuler, joint3NeutralEuler, eyeLeftNeutrlEuler, eyeRightNeutrlEuler;
    private Vector3 originalScale;
    private BustPicture picture = null!;
    private float facing;

    /// <summary>Gives the hero something to wear or hold, such as a scarf, which then moves with the head.</summary>
    public void AttachAsset(BustAsset asset)
    {
        ParentToJoint3Joint(asset.Object);
        asset.Object.SetLayerOfAll(Object.Layer);
        asset.Cut = materialHandler.mainMaterial;
    }

    public void ParentToJoint3Joint(SceneObject child) => child.SetParent(joint3Joint);

    private void FindJoints()
    {
        tummyJoint = Joint("tummy_joint");
        headJoint = Joint("head_joint");
        joint3Joint = Joint("joint3");
        eyeLeftJoint = Object.Descendant("left_eye_joint");
        eyeRightJoint = Object.Descendant("right_eye_joint");
        (tummyInitialEuler, headInitialEuler, joint3InitialEuler) = (tummyJoint.LocalAngles, headJoint.LocalAngles, joint3Joint.LocalAngles);
        (eyeLeftInitialEuler, eyeRightInitialEuler) = (eyeLeftJoint?.Angles ?? default, eyeRightJoint?.Angles ?? default);
        originalScale = Object.LocalScale;
        picture = Object.GetInChildren<BustPicture>(includeInactive: true)!;

        SceneObject Joint(string name) => Object.Descendant(name) ?? throw new InvalidOperationException($"{Object} has no '{name}'");
    }

    private void RecordNeutralPose()
    {
        (tummyNuetralEuler, headNuetralEuler, joint3NeutralEuler) = (tummyJoint.LocalAngles, headJoint.LocalAngles, joint3Joint.LocalAngles);
        (eyeLeftNeutrlEuler, eyeRightNeutrlEuler) = (eyeLeftJoint?.Angles ?? default, eyeRightJoint?.Angles ?? default);
    }

    /// <summary>Calculates the pose of the bust from its joints, and shows it. During a facial animation, the hero faces the player.</summary>
    private void Pose()
    {
        facing = Math.Clamp(facing + Clock.Delta / TimeToFace * (isPlayingAnimation ? 1f : -1f), 0f, 1f);
        var aside = 1f - facing * facing * (3f - 2f * facing);
        var ahead = Vector3.Transform(Vector3.UnitZ, Object.Rotation);
        var rootYaw = MathF.Atan2(ahead.X, -ahead.Z) / ToRadians;

        var tummy = Signed(tummyJoint.LocalAngles);
        // Unless the hero looks to the right, JointAngles has added half a turn: remove it.
        var isFlipped = MathF.Abs(tummy.Z) > 90f;
        if (isFlipped) tummy = Signed(tummy - new Vector3(0f, 180f, 180f));
        var lean = aside * (tummy.X - MinTummyRotX) / 3f * (isFlipped ? -1f : 1f);
        var breath = (MathF.Abs(tummy.Y) - minBreatingRotY) / (maxBreatingRotY - minBreatingRotY);

        var head = Signed(headJoint.LocalAngles);
        head.X *= aside;
        var nod = aside * (-27f - head.Z);
        var kick = Signed(joint3Joint.LocalAngles - joint3InitialEuler).Z;
        // A neck can turn only so far: the rest of the angle leans the head to the side.
        var tilt = Excess(head.X, maxHeadRotX) + Excess(nod, MaxPitch);
        var pitch = Math.Clamp(nod, -MaxPitch, MaxPitch) - 0.4f * (MathF.Abs(Excess(tummy.Z, maxTummyRotZ)) + MathF.Abs(kick));

        var move = animator.Move;
        var bodyYaw = Math.Clamp(rootYaw + Math.Clamp(lean, -10f, 10f), -90f, 90f);
        var pose = new BustPose(
            bodyYaw, Math.Clamp(bodyYaw + 2f * Math.Clamp(head.X, -maxHeadRotX, maxHeadRotX) + move.HeadYaw, -90f, 90f), pitch + move.Pitch, tilt + move.Tilt,
            Math.Clamp(breath, 0f, 1f), aside * Gaze() + move.Gaze, move.Pupil, move.Rest);
        PlaceMouth(pose);
        // Undo the bust's rotation for its flat picture, which already shows the hero turned.
        if (picture.Object.LocalRotation != Quaternion.Inverse(Object.LocalRotation)) picture.Object.LocalRotation = Quaternion.Inverse(Object.LocalRotation);
        picture.Show(pose, animator);
    }

    /// <summary>Returns where the eyes look: right and up, each from -1 to 1.</summary>
    private Vector2 Gaze()
    {
        if ((eyeLeftJoint ?? eyeRightJoint) is not { } eye) return default;
        var turned = Signed(eye.Angles - (eye == eyeLeftJoint ? eyeLeftInitialEuler : eyeRightInitialEuler));
        return new(-turned.Y / EYE_LIMIT_ANGLE.X, -turned.Z / EYE_LIMIT_ANGLE.Y);
    }

    private void PlaceMouth(in BustPose pose)
    {
        var look = picture.Look;
        var onFace = new Turn(pose.HeadYaw, pose.Pitch, look.Head.Radii).Wrap(new(0f, look.Mouth.Y), 0f, 0f);
        var place = Vector2.Transform(onFace, new BustFrame(look, pose).Head);
        joint3Joint.LocalPosition = Vector3.Transform(new(place, 0f), Quaternion.Inverse(Object.LocalRotation));
    }

    private static float Excess(float angle, float limit) => angle - Math.Clamp(angle, -limit, limit);

    /// <summary>Returns the same angles as values from -180 to 180.</summary>
    private static Vector3 Signed(Vector3 degrees) => Angles.Wrap(degrees + new Vector3(180f)) - new Vector3(180f);
}
