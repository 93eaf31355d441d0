using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Input;

/// <summary>The box in which the pointer can touch an object: a button's face, a card, a seat.</summary>
public sealed class BoxCollider : Component
{
    /// <summary>The centre of the box, in the object's own coordinates.</summary>
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; }

    /// <summary>Gives the box the position and size of a rectangle, without depth.</summary>
    public void Fit(UiRect rect) => (Center, Size) = (rect.LocalPoint(AnchorSide.Center), new(rect.Size, 0f));

    /// <summary>Returns whether a line from this point straight into the screen meets the box, and at which depth.</summary>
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
