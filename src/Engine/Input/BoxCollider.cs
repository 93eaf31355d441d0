using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>The box in which the pointer meets its object: a button's face, a card, a seat.</summary>
public sealed class BoxCollider : Component
{
    /// <summary>Where the box's middle lies in the object's own space.</summary>
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; }

    /// <summary>Gives the box a rectangle's place and size, without depth.</summary>
    public void Fit(UiRect rect) => (Center, Size) = (rect.LocalPoint(AnchorSide.Center), new(rect.Size, 0f));

    /// <summary>Returns whether the line straight into the screen through a point meets the box, and the depth at which it enters.</summary>
    internal bool IsHit(Vector2 point, out float depth)
    {
        depth = 0f;
        if (!Matrix4x4.Invert(Object.ToWorld, out var toLocal)) return false;
        var start = Vector3.Transform(new Vector3(point, 0f), toLocal) - Center;
        var along = Vector3.TransformNormal(Vector3.UnitZ, toLocal);
        var half = Vector3.Abs(Size) / 2f;
        var (enter, leave) = (float.MinValue, float.MaxValue);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(along[axis]) < 1e-6f * along.Length())
            {
                if (MathF.Abs(start[axis]) > half[axis]) return false;
                continue;
            }

            var (near, far) = ((-half[axis] - start[axis]) / along[axis], (half[axis] - start[axis]) / along[axis]);
            enter = MathF.Max(enter, MathF.Min(near, far));
            leave = MathF.Min(leave, MathF.Max(near, far));
        }

        depth = enter;
        return enter <= leave;
    }

    protected internal override void OnEnable() => World.Router.Add(this);

    protected internal override void OnDisable() => World.Router.Remove(this);
}
