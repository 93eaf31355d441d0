using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>
/// Paints the parts of heroes in the style of old coloured prints: with an uneven outline, light along the upper left edge, and thin shadow lines along the
/// lower right edge. The light comes from the upper left even if the hero turns.
/// </summary>
internal static class PartPainter
{
    private static readonly SKColor Ink = SKColor.Parse("2A1608");
    private static readonly SKColor Shade = SKColor.Parse("4A1424");
    private static readonly SKColor Light = SKColor.Parse("FFE2A0");
    private static readonly SKColor Rim = SKColor.Parse("FFD58C");
    private static readonly SKRect Everywhere = new(-400f, -500f, 400f, 400f);

    public static void Paint(SKCanvas canvas, HeroPart part, Turn turn)
    {
        foreach (var solid in part.Solids) Paint(canvas, solid, turn);
    }

    private static void Paint(SKCanvas canvas, Solid solid, Turn turn)
    {
        if (solid.Shape.At(turn, solid.IsBody ? 0.12f : 0f) is not { } outline) return;
        using var path = outline.ToPath();
        var shape = solid.Shape;
        if (!solid.IsBody)
        {
            if (shape.Fill is { } color) Fill(canvas, path, color);
            if (shape.Stroke is { } line) Stroke(canvas, path, line, shape.StrokeWidth);
            return;
        }

        if (solid.Ink > 0f)
        {
            canvas.Save();
            canvas.Translate(0.7f, 0.9f);
            Fill(canvas, path, Ink);
            Stroke(canvas, path, Ink, solid.Ink * 1.7f);
            canvas.Restore();
        }

        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        if (shape.Fill is { } fill) Fill(canvas, path, fill);
        foreach (var detail in solid.Details) Paint(canvas, detail, turn);
        Lighten(canvas, path, solid);
        canvas.Restore();
    }

    /// <summary>Paints a strip of light inside one edge of a shape, and a strip of shade inside the opposite one.</summary>
    private static void Lighten(SKCanvas canvas, SKPath shape, Solid solid)
    {
        using var builder = new SKPathBuilder(shape) { FillType = SKPathFillType.EvenOdd };
        builder.AddRect(Everywhere);
        using var outside = builder.Detach();
        Edge(solid.Light, solid.Light * 0.8f, Light, 0.34f);
        Edge(-solid.Shade, -solid.Shade * 0.6f, Shade, 0.27f);
        if (solid.Shade >= 5f)
        {
            canvas.Save();
            canvas.Translate(-solid.Shade * 2.1f, -solid.Shade * 1.3f);
            canvas.ClipPath(outside, antialias: true);
            canvas.Translate(solid.Shade * 2.1f, solid.Shade * 1.3f);
            Engrave(canvas, shape.Bounds);
            canvas.Restore();
        }

        Edge(-solid.Rim, solid.Rim * 0.1f, Rim, 0.75f);

        void Edge(float x, float y, SKColor color, float opacity)
        {
            if (x == 0f) return;
            canvas.Save();
            canvas.Translate(x, y);
            Fill(canvas, outside, color.WithAlpha((byte)(255f * opacity)));
            canvas.Restore();
        }
    }

    private static void Engrave(SKCanvas canvas, SKRect area)
    {
        const float Gap = 5.5f;
        using var pen = new SKPaint { Color = Shade.WithAlpha(51), StrokeWidth = 2.3f, IsAntialias = true, Style = SKPaintStyle.Stroke };
        for (var x = -30f * Gap; x < 92f * Gap; x += Gap)
        {
            // Shade the area with thin lines that lean by 45 degrees. Skip lines that would miss it.
            if (x - (area.Top + 150f) < area.Left || x - (area.Bottom + 150f) > area.Right) continue;
            canvas.DrawLine(x, -150f, x - 330f, 180f, pen);
        }
    }

    private static void Fill(SKCanvas canvas, SKPath path, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    private static void Stroke(SKCanvas canvas, SKPath path, SKColor color, float width)
    {
        using var paint = new SKPaint
        {
            Color = color,
            StrokeWidth = width,
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(path, paint);
    }
}
