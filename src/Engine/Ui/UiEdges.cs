using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Ties the edges of a rectangle to those of another one: a list fills its frame, a background is as large as the screen. Each corner lies at a fraction
/// of the other rectangle's width and height, plus an offset.
/// </summary>
public sealed record UiEdges
{
    /// <summary>The rectangle to follow; null for the nearest rectangle among the object's parents.</summary>
    public UiRect? Target { get; init; }

    public Vector2 LowerLeft { get; init; } = Vector2.Zero;
    public Vector2 UpperRight { get; init; } = Vector2.One;
    public Vector2 LowerLeftOffset { get; init; }
    public Vector2 UpperRightOffset { get; init; }

    /// <summary>Returns edges that lie inside the target rectangle, at this distance from its edges.</summary>
    public static UiEdges Inside(float margin = 0f, UiRect? target = null) =>
        new() { Target = target, LowerLeftOffset = new(margin), UpperRightOffset = new(-margin) };

    internal void Apply(UiRect rect)
    {
        var holder = rect.Object;
        var target = Target ?? holder.Parent?.GetInParents<UiRect>();
        if (target is null) return;
        var lower = new Vector3(target.LocalMin + LowerLeft * target.Size + LowerLeftOffset, 0f);
        var upper = new Vector3(target.LocalMin + UpperRight * target.Size + UpperRightOffset, 0f);
        (lower, upper) = (Near(holder, target, lower), Near(holder, target, upper));

        rect.Size = new((upper.X - lower.X) / Divisor(holder.LocalScale.X), (upper.Y - lower.Y) / Divisor(holder.LocalScale.Y));
        var pivot = -rect.LocalMin * new Vector2(holder.LocalScale.X, holder.LocalScale.Y);
        holder.LocalPosition = new(lower.X + pivot.X, lower.Y + pivot.Y, holder.LocalPosition.Z);
    }

    /// <summary>Converts a point from the target's coordinates to those of the holder's parent.</summary>
    private static Vector3 Near(SceneObject holder, UiRect target, Vector3 point)
    {
        if (holder.Parent == target.Object) return point;
        var world = target.Object.ToWorldPoint(point);
        return holder.Parent?.ToLocalPoint(world) ?? world;
    }

    private static float Divisor(float scale) => scale == 0f ? 1f : scale;
}
