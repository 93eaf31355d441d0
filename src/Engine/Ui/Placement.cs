using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Moves a widget's triangles to their place in the world, and fades, masks and cuts them as its panel demands.</summary>
internal sealed class Placement
{
    /// <summary>The most planes that can clip a widget: the four edges of each of seven nested panels.</summary>
    private const int MaxCuts = 28;

    private readonly Geometry uncut = new();

    /// <param name="shape">The widget's triangles, in its own coordinates.</param>
    /// <param name="into">Receives the triangles in world coordinates.</param>
    /// <param name="toWorld">Converts the widget's coordinates to the world's.</param>
    /// <param name="alpha">The widget's opacity multiplied by that of its panel and of all parent panels, from 0 to 1.</param>
    /// <param name="panel">The panel in which the widget lies.</param>
    /// <param name="layers">Combines several masks; the widget keeps it for the next frame. Null until it is needed.</param>
    public void Place(Geometry shape, Geometry into, in Matrix4x4 toWorld, float alpha, UiPanel panel, ref MaskLayers? layers)
    {
        into.Clear();
        var masks = panel.Masks;
        var isLayered = masks.Length > 1 || (masks.Length == 1 && IsMasked(shape));
        var mask = masks.Length > 0 && !isLayered ? masks[0] : default;
        into.Append(shape, mask.Picture);
        if (isLayered) (layers ??= new()).Apply(into, masks, toWorld);
        foreach (ref var corner in into.Vertices)
        {
            corner.Position = Vector3.Transform(corner.Position, toWorld);
            if (alpha < 1f) corner.Tint = Fade(corner.Tint, alpha);
            if (mask.Picture is not null) corner.MaskUv = mask.PlaceOf(corner.Position);
        }

        Cut(into, panel.Cuts);
    }

    /// <summary>Removes everything on the negative side of any of these planes.</summary>
    public void Cut(Geometry into, ReadOnlySpan<Plane> cuts)
    {
        Span<Plane> crossing = stackalloc Plane[MaxCuts];
        var count = 0;
        foreach (ref readonly var cut in cuts)
        {
            var (nearest, farthest) = Reach(into.Vertices, cut);
            if (farthest <= 0f)
            {
                into.Clear();
                return;
            }

            if (nearest < 0f && count < MaxCuts) crossing[count++] = cut;
        }

        if (count > 0) CutTriangles(into, crossing[..count]);
    }

    private static bool IsMasked(Geometry shape)
    {
        foreach (ref readonly var call in shape.Calls)
        {
            if (call.Mask is not null) return true;
        }

        return false;
    }

    private static (float Nearest, float Farthest) Reach(ReadOnlySpan<Vertex> corners, in Plane cut)
    {
        var (nearest, farthest) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var corner in corners)
        {
            var distance = Plane.DotCoordinate(cut, corner.Position);
            nearest = MathF.Min(nearest, distance);
            farthest = MathF.Max(farthest, distance);
        }

        return (nearest, farthest);
    }

    private void CutTriangles(Geometry geometry, ReadOnlySpan<Plane> cuts)
    {
        uncut.Clear();
        uncut.Append(geometry);
        geometry.ClearTriangles();
        Span<Vertex> shape = stackalloc Vertex[3 + MaxCuts];
        Span<Vertex> rest = stackalloc Vertex[3 + MaxCuts];
        var corners = uncut.Vertices;
        foreach (ref readonly var call in uncut.Calls)
        {
            var triangles = uncut.Indices.Slice(call.FirstIndex, call.IndexCount);
            for (var i = 0; i < triangles.Length; i += 3)
            {
                (shape[0], shape[1], shape[2]) = (corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
                if (IsWhole(shape[..3], cuts))
                {
                    // An uncut triangle needs no new corners: only copy its indices.
                    triangles.Slice(i, 3).CopyTo(geometry.Reserve(call.Texture, call.Mask, 0, 3).Indices);
                    continue;
                }

                var count = 3;
                foreach (ref readonly var cut in cuts)
                {
                    count = Keep(shape[..count], rest, cut);
                    var kept = rest;
                    rest = shape;
                    shape = kept;
                }

                if (count >= 3) AddFan(geometry, call, shape[..count]);
            }
        }
    }

    private static bool IsWhole(ReadOnlySpan<Vertex> shape, ReadOnlySpan<Plane> cuts)
    {
        foreach (ref readonly var cut in cuts)
        {
            if (Reach(shape, cut).Nearest < 0f) return false;
        }

        return true;
    }

    /// <summary>Copies the part of a convex shape on a plane's positive side, and returns its number of corners.</summary>
    private static int Keep(ReadOnlySpan<Vertex> shape, Span<Vertex> kept, in Plane cut)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            ref readonly var from = ref shape[i];
            ref readonly var to = ref shape[i + 1 < shape.Length ? i + 1 : 0];
            var (here, there) = (Plane.DotCoordinate(cut, from.Position), Plane.DotCoordinate(cut, to.Position));
            if (here >= 0f) kept[count++] = from;
            if (here >= 0f != there >= 0f) kept[count++] = Between(from, to, here / (here - there));
        }

        return count;
    }

    private static void AddFan(Geometry geometry, in DrawCall call, ReadOnlySpan<Vertex> shape)
    {
        var (corners, triangles, first) = geometry.Reserve(call.Texture, call.Mask, shape.Length, (shape.Length - 2) * 3);
        shape.CopyTo(corners);
        for (var i = 0; i < shape.Length - 2; i++)
        {
            (triangles[i * 3], triangles[i * 3 + 1], triangles[i * 3 + 2]) = (first, first + i + 1, first + i + 2);
        }
    }

    private static Vertex Between(in Vertex a, in Vertex b, float t) => new(
        Vector3.Lerp(a.Position, b.Position, t), Vector2.Lerp(a.Uv, b.Uv, t), Color32.Lerp(a.Tint, b.Tint, t), Vector2.Lerp(a.MaskUv, b.MaskUv, t));

    private static Color32 Fade(Color32 tint, float alpha) =>
        new((byte)(tint.R * alpha + 0.5f), (byte)(tint.G * alpha + 0.5f), (byte)(tint.B * alpha + 0.5f), (byte)(tint.A * alpha + 0.5f));
}
