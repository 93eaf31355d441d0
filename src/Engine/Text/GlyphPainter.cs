using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Text;

/// <summary>Writes a label's letters as triangles, one layer at a time: first their shadow or outline, then the letters.</summary>
/// <param name="Size">The height of a line.</param>
/// <param name="Condensed">How wide the letters are, compared to their natural width.</param>
/// <param name="CapHeight">The height of capital letters at size 1; they stand in the middle of the line.</param>
internal readonly record struct GlyphPainter(Geometry Into, float Size, float Condensed, float CapHeight)
{
    /// <summary>The largest size at which letters are drawn, in pixels. Larger letters are stretched.</summary>
    private const float LargestDrawn = 400f;

    public Color32 Tint { get; init; }

    public (Color32 Top, Color32 Bottom)? Gradient { get; init; }

    public (Color32 Named, Color32 Shown)? Repaint { get; init; }

    /// <summary>Whether this layer is the shadow or outline, which has one colour for all letters.</summary>
    private bool IsBehind { get; init; }

    private Vector2 Shift { get; init; }

    private float Thickness { get; init; }

    /// <summary>Pixels per unit at which the letters are drawn. Very large letters have a lower resolution than the screen.</summary>
    private float Density => Math.Min(Into.Density, LargestDrawn / Size);

    public GlyphPainter Shadow(float distance, Color32 color)
    {
        // Round to whole pixels, so that the shadow is as sharp as the letters.
        distance = MathF.Round(distance * Density) / Density;
        return this with { Tint = Behind(color), IsBehind = true, Shift = new(distance, -distance) };
    }

    public GlyphPainter Outline(float distance, Color32 color) => this with { Tint = Behind(color), IsBehind = true, Thickness = distance };

    /// <param name="start">The left end of the line, at half its height.</param>
    public void Draw(in Glyph glyph, in Letter letter, Vector2 start)
    {
        var color = ColorOf(letter);
        if (color.A == 0 || glyph.IsBlank) return;
        var pen = start + new Vector2(glyph.Left * Size * Condensed, 0f);
        if (glyph.Symbol is { } symbol)
        {
            var size = symbol.Size * glyph.Scale * Size;
            var end = pen + new Vector2(glyph.Advance * Size * Condensed, size.Y / 2f);
            if (!IsBehind) symbol.Draw(Into, new(pen - new Vector2(0f, size.Y / 2f), end), Color32.White with { A = color.A });
        }
        else
        {
            var foot = new Vector2(0f, CapHeight / 2f);
            Draw(glyph, color, pen + Shift + (glyph.Shift - foot) * Size);
        }
    }

    private void Draw(in Glyph glyph, Color32 color, Vector2 at)
    {
        var density = Density;
        var steps = (int)MathF.Round(at.X * density * GlyphPages.Phases);
        var pixel = (int)MathF.Floor(steps / (float)GlyphPages.Phases);
        var image = GlyphPages.Find(glyph.Face!, glyph.Id, Size * glyph.Scale * density, Condensed, steps - pixel * GlyphPages.Phases, Thickness * density);
        if (image.Page is not { } page) return;
        if (page.Depth > 1)
        {
            // Leave emojis out of the layer with the shadow or outline: they are only drawn once, in their own colours.
            if (IsBehind) return;
            color = Color32.White with { A = color.A };
        }

        var (left, top) = ((pixel + image.Left) / density, (MathF.Round(at.Y * density) + image.Top) / density);
        var (right, bottom) = (left + image.Width / density, top - image.Height / density);
        var pageSize = new Vector2(page.Width, page.Height);
        var (from, to) = (new Vector2(image.X, image.Y) / pageSize, new Vector2(image.X + image.Width, image.Y + image.Height) / pageSize);
        var (upper, lower) = (Shade(color, top - at.Y), Shade(color, bottom - at.Y));
        Into.Quad(
            page,
            new(new(left, top, 0f), from, upper),
            new(new(right, top, 0f), new(to.X, from.Y), upper),
            new(new(right, bottom, 0f), to, lower),
            new(new(left, bottom, 0f), new(from.X, to.Y), lower));
    }

    /// <summary>Returns the letter's colour in this layer; a transparent letter has a transparent shadow and outline, too.</summary>
    private Color32 ColorOf(in Letter letter)
    {
        if (letter.Color is not { } own) return Tint;
        if (Repaint is var (named, shown) && own == named) own = shown;
        return (IsBehind ? Tint : own) with { A = Times(own.A, Tint.A) };
    }

    private Color32 Behind(Color32 color) => color with { A = Times(color.A, Tint.A) };

    /// <summary>Tints a colour with the gradient, from the top of capital letters to their foot.</summary>
    private Color32 Shade(Color32 color, float height)
    {
        if (IsBehind || Gradient is not var (top, bottom)) return color.Premultiplied();
        var shade = Color32.Lerp(bottom, top, Math.Clamp(height / (CapHeight * Size), 0f, 1f));
        return (color * shade).Premultiplied();
    }

    private static byte Times(byte a, byte b) => (byte)(a * b / 255);
}
