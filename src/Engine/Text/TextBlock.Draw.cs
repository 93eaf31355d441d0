using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

// From lines to triangles.
public sealed partial class TextBlock
{
    /// <summary>Larger letters are drawn at this size, in pixels, and stretched.</summary>
    private const float LargestDrawn = 400f;

    /// <summary>Writes the text into a widget's triangles, sharp at their <see cref="Geometry.Density"/>.</summary>
    public void Draw(Geometry into, in Box rectangle, Color32 tint)
    {
        Arrange();
        if (font is null || into.Density <= 0f || tint.A == 0) return;
        var grid = Math.Min(into.Density, LargestDrawn / finalSize);
        var distance = MathF.Round(EffectDistance * grid) / grid;
        if (Effect == TextEffect.Shadow) DrawLines(into, rectangle, tint, grid, new(distance, -distance), 0f, EffectColor);
        else if (Effect == TextEffect.Outline) DrawLines(into, rectangle, tint, grid, Vector2.Zero, EffectDistance * grid, EffectColor);
        DrawLines(into, rectangle, tint, grid, Vector2.Zero, 0f, null);
    }

    private void DrawLines(Geometry into, in Box rectangle, Color32 tint, float grid, Vector2 shift, float outline, Color32? only)
    {
        var room = rectangle.Size - printedSize;
        var center = rectangle.Min.Y + room.Y * Anchor.Y + printedSize.Y - finalSize / 2f + shift.Y;
        foreach (var line in lines)
        {
            var pen = new Vector2(rectangle.Min.X + (rectangle.Size.X - line.Width) * Anchor.X + shift.X, center);
            for (var i = line.First; i < line.End; i++) Draw(into, glyphs[i], ref pen, tint, grid, outline, only);
            if (line.IsShortened)
            {
                var dots = ellipsis[0] with { Letter = glyphs[Math.Max(line.End - 1, line.First)].Letter };
                Draw(into, dots, ref pen, tint, grid, outline, only);
            }

            center -= finalSize + lineSpacing * finalSize / size;
        }
    }

    /// <summary>Draws one glyph and moves the pen, which runs along the middle of the line.</summary>
    private void Draw(Geometry into, in Glyph glyph, ref Vector2 pen, Color32 tint, float grid, float outline, Color32? only)
    {
        var letter = markup.Letters[glyph.Letter];
        var alpha = (letter.Color?.A ?? 255) * tint.A / 255;
        var color = only is { } behind ? behind with { A = (byte)(behind.A * alpha / 255) } : (letter.Color ?? tint) with { A = (byte)alpha };
        var at = pen;
        pen.X += glyph.Advance * finalSize * condensed;
        if (color.A == 0 || glyph.IsBlank) return;
        if (glyph.Symbol is { } symbol)
        {
            var size = symbol.Size * glyph.Scale * finalSize;
            if (only is null) symbol.Draw(into, new(at - new Vector2(0f, size.Y / 2f), at + new Vector2(size.X * condensed, size.Y / 2f)), Color32.White with { A = color.A });
            return;
        }

        at += glyph.Shift * finalSize;
        // Subscript stands on the same foot as the letters beside it.
        at.Y -= font!.Face.CapHeight * finalSize / 2f;
        var pixels = finalSize * glyph.Scale * grid;
        var (x, y) = (at.X * grid, MathF.Round(at.Y * grid));
        var steps = (int)MathF.Round(x * GlyphPages.Phases);
        var whole = (int)MathF.Floor(steps / (float)GlyphPages.Phases);
        var image = GlyphPages.Find(glyph.Face!, glyph.Id, pixels, condensed, steps - whole * GlyphPages.Phases, outline);
        if (image.Page is not { } page) return;
        var (left, top) = ((whole + image.Left) / grid, (y + image.Top) / grid);
        var (right, bottom) = (left + image.Width / grid, top - image.Height / grid);
        var from = new Vector2(image.X, image.Y) / new Vector2(page.Width, page.Height);
        var to = from + new Vector2(image.Width, image.Height) / new Vector2(page.Width, page.Height);
        var (upper, lower) = (Shade(color, top, at.Y, only), Shade(color, bottom, at.Y, only));
        into.Quad(page, new(new(left, top, 0f), from, upper), new(new(right, top, 0f), new(to.X, from.Y), upper), new(new(right, bottom, 0f), to, lower), new(new(left, bottom, 0f), new(from.X, to.Y), lower));
    }

    /// <summary>The gradient runs from the top of the capital letters to their foot.</summary>
    private Color32 Shade(Color32 color, float height, float baseline, Color32? only)
    {
        if (Gradient is not var (top, bottom) || only is not null) return color.Premultiplied();
        var shade = Color32.Lerp(bottom, top, Math.Clamp((height - baseline) / (font!.Face.CapHeight * finalSize), 0f, 1f));
        return new Color32(Times(color.R, shade.R), Times(color.G, shade.G), Times(color.B, shade.B), Times(color.A, shade.A)).Premultiplied();
    }

    private static byte Times(byte a, byte b) => (byte)(a * b / 255);
}
