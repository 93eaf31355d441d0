using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Combines all masks of a widget into one: its own, and those of the panels in which it lies.</summary>
internal sealed class MaskLayers
{
    private readonly List<MaskProduct> products = [];

    /// <param name="shape">The widget's triangles, in its own coordinates. They may already have a mask of the widget itself.</param>
    /// <param name="masks">The masks of the panels around the widget.</param>
    /// <param name="toWorld">Converts the widget's own coordinates to those of the world.</param>
    public void Apply(Geometry shape, ReadOnlySpan<PanelMask> masks, in Matrix4x4 toWorld)
    {
        for (var i = 0; i < shape.Calls.Length; i++)
        {
            var call = shape.Calls[i];
            var triangles = shape.Indices.Slice(call.FirstIndex, call.IndexCount);
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var index in triangles)
            {
                var place = Flat(shape.Vertices[index].Position);
                (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
            }

            var size = Vector2.Max(max - min, new(0.001f));
            var area = new Matrix3x2(size.X, 0f, 0f, size.Y, min.X, min.Y);
            if (products.Count <= i) products.Add(new());
            var product = products[i];
            product.Clear();
            if (call.Mask is not null && OwnPlace(shape.Vertices, triangles) is { } own) product.Add(call.Mask, area * own);
            foreach (ref readonly var mask in masks) product.Add(mask.Picture, area * PlaceOf(mask, toWorld));
            product.Paint();
            foreach (var index in triangles)
            {
                ref var corner = ref shape.Vertices[index];
                corner.MaskUv = (Flat(corner.Position) - min) / size;
            }

            shape.SetMask(i, product.Picture);
        }
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    private static Matrix3x2 PlaceOf(in PanelMask mask, in Matrix4x4 toWorld)
    {
        var start = mask.PlaceOf(toWorld.Translation);
        var right = mask.PlaceOf(Vector3.Transform(Vector3.UnitX, toWorld)) - start;
        var up = mask.PlaceOf(Vector3.Transform(Vector3.UnitY, toWorld)) - start;
        return new(right.X, right.Y, up.X, up.Y, start.X, start.Y);
    }

    /// <summary>Returns the matrix from the widget's coordinates to those of its own mask, by comparing both at a triangle's corners.</summary>
    private static Matrix3x2? OwnPlace(ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles)
    {
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
            if (!Matrix3x2.Invert(Span(Flat(a.Position), Flat(b.Position), Flat(c.Position)), out var toSpan)) continue;
            return toSpan * Span(a.MaskUv, b.MaskUv, c.MaskUv);
        }

        return null;

        static Matrix3x2 Span(Vector2 from, Vector2 one, Vector2 other) =>
            new(one.X - from.X, one.Y - from.Y, other.X - from.X, other.Y - from.Y, from.X, from.Y);
    }
}
