using System.Numerics;

namespace Faceoff.Engine;

/// <content>x points to the right, y up, and z away from the viewer. Positive turns about z go counter-clockwise on the screen.</content>
public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private Vector3 localAngles;
    private Quaternion localRotation = Quaternion.Identity;
    private Matrix4x4 toWorld = Matrix4x4.Identity;
    private bool moved = true;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            MarkMoved();
        }
    }

    /// <summary>The object's turns about the three axes, in degrees. Values outside the range from 0 to 360 are converted to that range.</summary>
    public Vector3 LocalAngles
    {
        get => localAngles;
        set
        {
            var wrapped = Engine.Angles.Wrap(value);
            if (localAngles == wrapped) return;
            localAngles = wrapped;
            localRotation = Engine.Angles.ToRotation(wrapped);
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            localRotation = value;
            localAngles = Engine.Angles.FromRotation(value);
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent?.ToLocalPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The turns about the world's axes, in degrees.</summary>
    public Vector3 Angles
    {
        get => Parent is null ? localAngles : Engine.Angles.FromRotation(Rotation);
        set
        {
            if (Parent is null) LocalAngles = value;
            else Rotation = Engine.Angles.ToRotation(value);
        }
    }

    /// <summary>The object's own scale times those of all objects above it.</summary>
    public Vector3 Scale => Parent is null ? localScale : Parent.Scale * localScale;

    /// <summary>Converts points from the object's own coordinates to those of the world.</summary>
    public ref readonly Matrix4x4 ToWorld
    {
        get
        {
            if (!moved) return ref toWorld;
            toWorld = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            toWorld.Translation = localPosition;
            if (Parent is not null) toWorld *= Parent.ToWorld;
            moved = false;
            return ref toWorld;
        }
    }

    /// <summary>
    /// A number that increases whenever this object or one above it moves. It shows whether values that were computed from the object's place are
    /// outdated.
    /// </summary>
    public int PoseVersion { get; private set; }

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 ToLocalPoint(Vector3 world) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    public Vector3 ToWorldDirection(Vector3 local) => Vector3.TransformNormal(local, ToWorld);

    public Vector3 ToLocalDirection(Vector3 world) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.TransformNormal(world, inverse) : Vector3.Zero;

    private void SetWorldPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var above = Parent?.Scale ?? Vector3.One;
        LocalScale = new(Over(scale.X, above.X), Over(scale.Y, above.Y), Over(scale.Z, above.Z));
        Rotation = rotation;
        Position = position;

        static float Over(float whole, float part) => part == 0f ? whole : whole / part;
    }

    private void MarkMoved()
    {
        PoseVersion++;
        // Reading the position of this object or a child clears `moved`. So if `moved` is still set, the children needn't be told again.
        if (moved) return;
        moved = true;
        foreach (var child in children) child.MarkMoved();
    }
}
