using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>Draws curves onto a turned head. The pen keeps its paints and paths, as every new pose needs them again.</summary>
internal sealed class FacePen : IDisposable
{
    private readonly SKPathBuilder builder = new();
    private readonly SKPaint fill = new() { IsAntialias = true };
    private readonly SKPaint stroke = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };

    private readonly SKPath path = new();

    /// <summary>Converts the points of a drawing to their positions in the picture.</summary>
    internal interface IPlacing
    {
        Vector2 Place(Vector2 point);
    }

    /// <summary>The canvas to draw on: set before every picture.</summary>
    public SKCanvas Canvas { get; set; } = null!;

    /// <summary>Sets the pen's path, which the next calls draw, to a line of curves.</summary>
    /// <param name="points">Start, two handles, end, two handles, end, and so on.</param>
    /// <param name="placing">Converts the points to their positions in the picture.</param>
    /// <param name="halvings">How often each curve is halved, so that it can bend with the head.</param>
    public FacePen Open<T>(ReadOnlySpan<Vector2> points, in T placing, int halvings = 1)
        where T : struct, IPlacing
    {
        Begin(points, placing, halvings);
        return End();
    }

    /// <summary>Sets the pen's path to a closed line of connected curves.</summary>
    public FacePen Closed<T>(ReadOnlySpan<Vector2> points, in T placing, int halvings = 1)
        where T : struct, IPlacing
    {
        Begin(points, placing, halvings);
        builder.Close();
        return End();
    }

    /// <summary>Sets the pen's path to the outline of the area between two lines. Both lines must start on the same side.</summary>
    public FacePen Between<T>(ReadOnlySpan<Vector2> upper, ReadOnlySpan<Vector2> lower, in T placing, int halvings = 1)
        where T : struct, IPlacing
    {
        Begin(upper, placing, halvings);
        Add(Straight(upper[^1], lower[^1]), placing, halvings);
        for (var i = lower.Length - 1; i >= 3; i -= 3) Add(new(lower[i], lower[i - 1], lower[i - 2], lower[i - 3]), placing, halvings);
        Add(Straight(lower[0], upper[0]), placing, halvings);
        builder.Close();
        return End();
    }

    public FacePen Disc<T>(Vector2 middle, Vector2 radius, in T placing)
        where T : struct, IPlacing
    {
        const float Handle = 0.5523f;
        Span<Vector2> points =
        [
            new(1f, 0f), new(1f, Handle), new(Handle, 1f), new(0f, 1f), new(-Handle, 1f), new(-1f, Handle), new(-1f, 0f), new(-1f, -Handle),
            new(-Handle, -1f), new(0f, -1f), new(Handle, -1f), new(1f, -Handle), new(1f, 0f),
        ];
        foreach (ref var point in points) point = middle + point * radius;
        return Closed(points, placing, halvings: 0);
    }

    public FacePen Fill(SKColor color)
    {
        fill.Color = color;
        Canvas.DrawPath(path, fill);
        return this;
    }

    public FacePen Stroke(SKColor color, float width)
    {
        (stroke.Color, stroke.StrokeWidth) = (color, width);
        Canvas.DrawPath(path, stroke);
        return this;
    }

    /// <summary>Draws a finished path: as a line of this width or, if the width is 0, as a filled area.</summary>
    public void Draw(SKPath ready, SKColor color, float width)
    {
        var paint = width > 0f ? stroke : fill;
        (paint.Color, paint.StrokeWidth) = (color, width);
        Canvas.DrawPath(ready, paint);
    }

    /// <summary>
    /// Clips all drawing to the inside of the path, until the canvas is restored. The edge of the clipping is rough, which is much faster than a smooth edge:
    /// draw a line over it.
    /// </summary>
    public void Clip()
    {
        Canvas.Save();
        Canvas.ClipPath(path);
    }

    public void Dispose()
    {
        builder.Dispose();
        path.Dispose();
        fill.Dispose();
        stroke.Dispose();
    }

    /// <summary>
    /// Moves a path builder's curves into an existing path. The library's public methods would create a new path for each blink of each hero.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "ReplaceFromBuilder")]
    private static extern void Refill(SKPath path, SKPathBuilder builder);

    private static Curve Straight(Vector2 from, Vector2 to) => new(from, Vector2.Lerp(from, to, 1f / 3f), Vector2.Lerp(from, to, 2f / 3f), to);

    private void Begin<T>(ReadOnlySpan<Vector2> points, in T placing, int halvings)
        where T : struct, IPlacing
    {
        var start = placing.Place(points[0]);
        builder.MoveTo(start.X, start.Y);
        for (var i = 0; i + 3 < points.Length; i += 3) Add(new(points[i], points[i + 1], points[i + 2], points[i + 3]), placing, halvings);
    }

    private FacePen End()
    {
        Refill(path, builder);
        return this;
    }

    private void Add<T>(in Curve curve, in T placing, int halvings)
        where T : struct, IPlacing
    {
        if (halvings > 0)
        {
            var (first, second) = curve.Halve();
            Add(first, placing, halvings - 1);
            Add(second, placing, halvings - 1);
            return;
        }

        var (b, c, d) = (placing.Place(curve.B), placing.Place(curve.C), placing.Place(curve.D));
        builder.CubicTo(b.X, b.Y, c.X, c.Y, d.X, d.Y);
    }
}
