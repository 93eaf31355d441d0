using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using SkiaSharp;

namespace Faceoff.Engine.Text;

/// <summary>
/// Draws the letters of all typefaces, and stores a picture of each letter for each size, and for each fraction of a pixel at which it can begin.
/// </summary>
internal static class GlyphPages
{
    /// <summary>The number of places within a pixel at which a letter can begin.</summary>
    public const int Phases = 4;

    private const int MaxPages = 4;

    private static readonly Dictionary<Key, GlyphImage> Drawn = [];
    private static readonly PagePacker Pages = new(pageSize: 1024, isForMasks: true) { MaxPages = MaxPages, Forgotten = Forget };

    /// <summary>The texture pages for emojis, which have colours of their own.</summary>
    private static readonly PagePacker Pictures = new(pageSize: 256) { MaxPages = MaxPages, Forgotten = Forget };

    /// <param name="phase">Where within a pixel the letter begins, in steps of 1 / <see cref="Phases"/>.</param>
    /// <param name="outline">How much the letter is thickened on all sides, in pixels.</param>
    public static GlyphImage Find(Face face, ushort glyph, float pixelSize, float condensed, int phase, float outline)
    {
        var key = new Key(face, glyph, (int)MathF.Round(pixelSize * 32f), (byte)MathF.Round(condensed * 100f), (byte)phase, (short)MathF.Round(outline * 16f));
        return Drawn.TryGetValue(key, out var image) ? image : Drawn[key] = Draw(key);
    }

    /// <summary>Removes the letters of a texture page from the cache.</summary>
    private static void Forget(Surface page)
    {
        foreach (var (key, image) in Drawn)
        {
            if (image.Page == page) Drawn.Remove(key);
        }

        World.Latest?.Stage.ReleaseHidden();
    }

    private static GlyphImage Draw(in Key key)
    {
        var (size, condensed) = (key.Size / 32f, key.Condensed / 100f);
        using var path = key.Face.Outline(key.Glyph, size, condensed);
        using var emoji = path is null ? key.Face.Picture(key.Glyph, size, condensed) : null;
        if ((path?.Bounds ?? emoji?.Bounds) is not { } bounds) return default;
        var outline = key.Outline / 16f;
        var shift = key.Phase / (float)Phases;
        var (left, top) = ((int)MathF.Floor(bounds.Left + shift - outline), (int)MathF.Floor(bounds.Top - outline));
        var (right, bottom) = ((int)MathF.Ceiling(bounds.Right + shift + outline), (int)MathF.Ceiling(bounds.Bottom + outline));
        // A transparent pixel on each side keeps the edges smooth when the text is turned.
        var picture = new Surface(right - left + 2, bottom - top + 2, isMask: path is not null);
        picture.Paint(canvas =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            if (outline > 0f)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = outline * 2f;
                paint.StrokeJoin = SKStrokeJoin.Round;
            }

            canvas.Translate(1 - left + shift, 1 - top);
            if (path is not null) canvas.DrawPath(path, paint);
            else canvas.DrawText(emoji, 0f, 0f, paint);
        });
        var (page, x, y) = (path is not null ? Pages : Pictures).Add(picture);
        return new(page, x, y, picture.Width, picture.Height, left - 1, 1 - top);
    }

    private readonly record struct Key(Face Face, ushort Glyph, int Size, byte Condensed, byte Phase, short Outline);
}
