/*
 * Finds the rectangle around a tree of widgets by passing a box down the tree, where each step
 * returns a new box that also holds what it met. `Of` and `Below` invert the viewer's matrix once,
 * and the recursive `With` then takes corners through the world into the viewer's space. A panel
 * that clips is measured in its own space first, cut to its window and only then added.
 */
using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>The area that several widgets cover together. Parts that a panel hides don't count.</summary>
public readonly record struct UiBounds(Vector2 Min, Vector2 Max)
{
    /// <summary>
    /// Inside out, so that the first corner added replaces both ends: the smaller of infinity and 3
    /// is 3.
    /// </summary>
    public static readonly UiBounds Nothing = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X || Min.Y > Max.Y;

    public Vector2 Size => IsEmpty ? Vector2.Zero : Max - Min;

    public bool Holds(Vector3 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    public UiBounds Moved(Vector2 way) => new(Min + way, Max + way);

    /// <summary>Measures all visible widgets on an object and below it, in the coordinates of <paramref name="viewer"/>.</summary>
    public static UiBounds Of(SceneObject top, SceneObject viewer) =>
        Matrix4x4.Invert(viewer.ToWorld, out var toViewer) ? Nothing.With(top, toViewer) : Nothing;

    /// <summary>Measures all visible widgets below an object, in its own coordinates.</summary>
    public static UiBounds Below(SceneObject holder)
    {
        if (!Matrix4x4.Invert(holder.ToWorld, out var toHolder)) return Nothing;
        var bounds = Nothing;
        for (var i = 0; i < holder.Children.Count; i++) bounds = bounds.With(holder.Children[i], toHolder);
        return bounds;
    }

    private UiBounds With(SceneObject shown, in Matrix4x4 toViewer)
    {
        if (!shown.IsActiveInHierarchy) return this;
        if (shown.Get<UiPanel>() is { } panel)
        {
            if (!panel.IsRunning) return this;
            if (panel.Clip != UiClip.None) return WithWindow(panel, toViewer);
        }

        var bounds = this;
        if (shown.Get<UiWidget>() is { IsRunning: true } widget) bounds = bounds.With(widget.LocalMin, widget.LocalMax, shown.ToWorld * toViewer);
        for (var i = 0; i < shown.Children.Count; i++) bounds = bounds.With(shown.Children[i], toViewer);
        return bounds;
    }

    private UiBounds WithWindow(UiPanel panel, in Matrix4x4 toViewer)
    {
        // `Below` starts at the children. Going through `With` would meet the same clipping panel
        // again and never end.
        var content = Below(panel.Object);
        // Content from 0 to 300 in a window from 0 to 200 counts as 0 to 200. Content wholly
        // outside leaves Min above Max, which is empty.
        var seen = new UiBounds(Vector2.Max(content.Min, panel.LocalMin), Vector2.Min(content.Max, panel.LocalMax));
        return seen.IsEmpty ? this : With(seen.Min, seen.Max, panel.Object.ToWorld * toViewer);
    }

    internal UiBounds With(Vector2 min, Vector2 max, in Matrix4x4 toViewer)
    {
        // Two opposite corners aren't enough for a turned widget: at 45° those of a square can lie
        // straight above each other, with no width between them.
        var (a, b) = (Vector2.Transform(min, toViewer), Vector2.Transform(max, toViewer));
        var (c, d) = (Vector2.Transform(new(min.X, max.Y), toViewer), Vector2.Transform(new(max.X, min.Y), toViewer));
        return new(
            Vector2.Min(Vector2.Min(Min, a), Vector2.Min(b, Vector2.Min(c, d))),
            Vector2.Max(Vector2.Max(Max, a), Vector2.Max(b, Vector2.Max(c, d))));
    }
}
