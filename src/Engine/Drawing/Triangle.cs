using System.Numerics;

namespace Faceoff.Engine.Drawing;

/// <summary>Turns a triangle into pixels. Two triangles with a common edge leave no gap, and never paint the same pixel twice.</summary>
internal readonly ref struct Triangle
{
    /// <summary>Corners are rounded to a grid with this many steps per pixel, so that two triangles with a common edge agree on its pixels.</summary>
    private const float Grid = 256f;

    private readonly (long X, long Y) a, b, c;
    private readonly long area;
    private readonly Vertex first, second, third;

    public Triangle(Vector2 a, Vector2 b, Vector2 c, in Vertex first, in Vertex second, in Vertex third)
    {
        (this.a, this.b, this.c) = (Snap(a), Snap(b), Snap(c));
        (this.first, this.second, this.third) = (first, second, third);
        area = Side(this.a, this.b, this.c);
        if (area >= 0) return;
        (this.b, this.c) = (this.c, this.b);
        (this.second, this.third) = (third, second);
        area = -area;
    }

    public void Fill(in SoftwareRenderer.Rows rows, in DrawCall call)
    {
        if (area == 0) return;
        var target = rows.Target;
        var top = Math.Max(rows.First, Pixel(Math.Min(a.Y, Math.Min(b.Y, c.Y))));
        var bottom = Math.Min(rows.End - 1, Pixel(Math.Max(a.Y, Math.Max(b.Y, c.Y))));
        var left = Math.Max(0, Pixel(Math.Min(a.X, Math.Min(b.X, c.X))));
        var right = Math.Min(target.Width - 1, Pixel(Math.Max(a.X, Math.Max(b.X, c.X))));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var center = ((long)(x * Grid + Grid / 2f), (long)(y * Grid + Grid / 2f));
                var (nearA, nearB, nearC) = (Side(b, c, center), Side(c, a, center), Side(a, b, center));
                if (nearA < Least(b, c) || nearB < Least(c, a) || nearC < Least(a, b)) continue;
                Paint(rows, call, y * target.Width + x, new Vector3(nearA, nearB, nearC) / area);
            }
        }
    }

    private void Paint(in SoftwareRenderer.Rows rows, in DrawCall call, int pixel, Vector3 share)
    {
        var shown = 1f;
        if (call.Mask is { } mask)
        {
            shown = Sample(mask, first.MaskUv * share.X + second.MaskUv * share.Y + third.MaskUv * share.Z).W / 255f;
            if (shown == 0f) return;
        }

        var color = Sample(call.Texture, first.Uv * share.X + second.Uv * share.Y + third.Uv * share.Z);
        color *= (Light(first.Tint) * share.X + Light(second.Tint) * share.Y + Light(third.Tint) * share.Z) / 255f * shown;
        var below = rows.Target.Pixels.AsSpan(pixel * 4, 4);
        var through = 1f - color.W / 255f;
        for (var i = 0; i < 4; i++) below[i] = (byte)Math.Min(255f, color[i] + below[i] * through + 0.5f);
    }

    /// <summary>Returns the colour at a place, mixed from the four nearest pixels. Beyond the edge, the pixels of the edge go on.</summary>
    private static Vector4 Sample(Surface picture, Vector2 uv)
    {
        var (x, y) = (uv.X * picture.Width - 0.5f, uv.Y * picture.Height - 0.5f);
        var (left, top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var upper = Vector4.Lerp(At(picture, left, top), At(picture, left + 1, top), x - left);
        var lower = Vector4.Lerp(At(picture, left, top + 1), At(picture, left + 1, top + 1), x - left);
        return Vector4.Lerp(upper, lower, y - top);
    }

    private static Vector4 At(Surface picture, int x, int y)
    {
        var pixel = picture.Pixels.AsSpan((Math.Clamp(y, 0, picture.Height - 1) * picture.Width + Math.Clamp(x, 0, picture.Width - 1)) * picture.Depth, picture.Depth);
        return pixel.Length == 1 ? new(pixel[0]) : new(pixel[0], pixel[1], pixel[2], pixel[3]);
    }

    private static Vector4 Light(Color32 tint) => new(tint.R, tint.G, tint.B, tint.A);

    private static (long X, long Y) Snap(Vector2 place) => ((long)MathF.Round(place.X * Grid), (long)MathF.Round(place.Y * Grid));

    private static int Pixel(long place) => (int)Math.Clamp(Math.Floor(place / Grid), -1, int.MaxValue - 1);

    /// <summary>Returns twice the area of the triangle of an edge and a point: positive if the point lies on the inner side.</summary>
    private static long Side((long X, long Y) from, (long X, long Y) to, (long X, long Y) point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);

    /// <summary>
    /// Returns the least <see cref="Side"/> value of a pixel inside the triangle: 0 or 1, so that a pixel on a common edge belongs to only one triangle.
    /// </summary>
    private static int Least((long X, long Y) from, (long X, long Y) to) => to.Y < from.Y || (to.Y == from.Y && to.X > from.X) ? 0 : 1;
}
