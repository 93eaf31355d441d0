using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Bench.WholeGame;

/// <summary>What drawing lists ask of a renderer: how often they fill the screen, in how many calls, with how many changes of texture.</summary>
internal sealed class PaintCount
{
    private double screens, changed;
    private long calls, switches, frames;

    /// <summary>How many times the average frame fills the screen.</summary>
    public double Screens => screens / frames;

    /// <summary>The share of the screen that has to be repainted in an average frame.</summary>
    public double ChangedShare => changed / frames;

    public double Calls => (double)calls / frames;

    public double TextureSwitches => (double)switches / frames;

    public void Clear() => (screens, changed, calls, switches, frames) = (0, 0, 0, 0, 0);

    public void Add(DrawList list, PictureChanges changes)
    {
        frames++;
        foreach (ref readonly var area in changes.Areas) changed += (double)area.Size / changes.Screen.Size;
        Surface? texture = null;
        foreach (ref readonly var pass in list.Passes)
        {
            foreach (ref readonly var call in list.Calls.Slice(pass.FirstCall, pass.CallCount))
            {
                calls++;
                if (call.Texture != texture && call.Texture != Surface.White) switches++;
                texture = call.Texture;
                var corners = list.Indices.Slice(call.FirstIndex, call.IndexCount);
                for (var i = 0; i < corners.Length; i += 3)
                {
                    screens += ShareOfScreen(pass, list.Vertices[corners[i]], list.Vertices[corners[i + 1]], list.Vertices[corners[i + 2]]);
                }
            }
        }
    }

    /// <summary>The part of the screen that a triangle fills: what is left of it within all four edges.</summary>
    private static double ShareOfScreen(in DrawPass pass, in Vertex a, in Vertex b, in Vertex c)
    {
        Span<Vector2> shape = stackalloc Vector2[8];
        Span<Vector2> rest = stackalloc Vector2[8];
        var (center, half) = (pass.Center, new Vector2(pass.HalfHeight * pass.Aspect, pass.HalfHeight));
        (shape[0], shape[1], shape[2]) = (Place(a), Place(b), Place(c));
        var count = 3;
        ReadOnlySpan<Vector2> inwards = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];
        foreach (var inward in inwards)
        {
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var (from, to) = (shape[i], shape[(i + 1) % count]);
                var (start, end) = (Vector2.Dot(from, inward) + 1f, Vector2.Dot(to, inward) + 1f);
                if (start >= 0f) rest[kept++] = from;
                if (start >= 0f != end >= 0f) rest[kept++] = Vector2.Lerp(from, to, start / (start - end));
            }

            rest[..kept].CopyTo(shape);
            count = kept;
        }

        var area = 0f;
        for (var i = 2; i < count; i++)
        {
            var (first, second) = (shape[i - 1] - shape[0], shape[i] - shape[0]);
            area += first.X * second.Y - first.Y * second.X;
        }

        // Divide by 2, as area holds twice the shape's area, and by 4, the area of the screen.
        return Math.Abs(area) / 8f;

        Vector2 Place(in Vertex vertex) => (new Vector2(vertex.Position.X, vertex.Position.Y) - center) / half;
    }
}
