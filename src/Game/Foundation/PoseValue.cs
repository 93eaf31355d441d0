/*
 * Gives tweens one property, Now, to read and write, whichever value of the object they change.
 * Position and Scale choose that value once, when they create the struct.
 */
using System.Numerics;

namespace Faceoff.GameCore.Foundation;

/// <summary>The value of an object that a tween changes: its position or its scale.</summary>
internal readonly struct PoseValue
{
    private readonly SceneObject target;
    private readonly Kind kind;

    private PoseValue(SceneObject target, Kind kind) => (this.target, this.kind) = (target, kind);

    private enum Kind
    {
        Position,
        LocalPosition,
        LocalScale,
    }

    public Vector3 Now
    {
        // A new kind needs a branch in both accessors, because each treats an unlisted kind as the
        // scale.
        get => kind switch
        {
            Kind.Position => target.Position,
            Kind.LocalPosition => target.LocalPosition,
            _ => target.LocalScale,
        };
        // Writes straight to the scene object; the struct keeps no copy, so the next read asks the
        // object again.
        set
        {
            if (kind == Kind.Position) target.Position = value;
            else if (kind == Kind.LocalPosition) target.LocalPosition = value;
            else target.LocalScale = value;
        }
    }

    public static PoseValue Position(Component host, MyTween.CoordinateSystem system) =>
        new(host.Object, system == MyTween.CoordinateSystem.Global ? Kind.Position : Kind.LocalPosition);

    public static PoseValue Scale(Component host) => new(host.Object, Kind.LocalScale);
}
