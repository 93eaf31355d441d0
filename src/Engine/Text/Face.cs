using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Faceoff.Engine.Text;

/// <summary>One typeface file: which letters it has, how they stand beside each other, and what they look like.</summary>
internal sealed class Face
{
    /// <summary>One glyph for every character, so that any letter can have its own colour.</summary>
    private static readonly Feature[] NoLigatures = [new(new Tag('l', 'i', 'g', 'a'), 0), new(new Tag('c', 'l', 'i', 'g'), 0)];

    private readonly HarfBuzzSharp.Font shaper;
    private readonly HarfBuzzSharp.Buffer buffer = new();
    private readonly SKFont outlines;
    private readonly float unit;

    public Face(string file)
        : this(SKTypeface.FromFile(file) ?? throw new InvalidDataException($"'{file}' is no typeface"))
    {
    }

    public Face(SKTypeface typeface)
    {
        var stream = typeface.OpenStream(out var number);
        using var blob = new Blob(stream.GetMemoryBase(), stream.Length, MemoryMode.ReadOnly, stream.Dispose);
        using var face = new HarfBuzzSharp.Face(blob, number);
        unit = 1f / face.UnitsPerEm;
        shaper = new(face);
        shaper.SetFunctionsOpenType();
        shaper.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        outlines = new(typeface, 1f) { Subpixel = true, Hinting = SKFontHinting.Slight, LinearMetrics = true };
        CapHeight = outlines.Metrics.CapHeight > 0f ? outlines.Metrics.CapHeight : 0.7f;
    }

    /// <summary>The height of a capital letter at size 1.</summary>
    public float CapHeight { get; }

    public bool Has(int character) => character == Emoji.InColor || outlines.GetGlyph(character) != 0;

    /// <summary>Adds the glyphs of a piece of text at font size 1, kerned and in reading order.</summary>
    /// <param name="offset">The index of the piece's first character in the whole text.</param>
    public void Shape(ReadOnlySpan<char> text, int offset, bool isLeftward, List<Glyph> glyphs)
    {
        var first = glyphs.Count;
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.Direction = isLeftward ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer, NoLigatures);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            glyphs.Add(new()
            {
                Face = this,
                Id = (ushort)infos[i].Codepoint,
                Scale = 1f,
                Letter = offset + (int)infos[i].Cluster,
                Advance = positions[i].XAdvance * unit,
                Shift = new(positions[i].XOffset * unit, positions[i].YOffset * unit),
            });
        }

        if (isLeftward) CollectionsMarshal.AsSpan(glyphs)[first..].Reverse();
    }

    /// <summary>Returns the outline in pixels (baseline at 0, y downwards); null for a blank or a picture emoji.</summary>
    /// <param name="condensed">How wide the letters are, compared to their natural width.</param>
    public SKPath? Outline(ushort glyph, float pixelSize, float condensed)
    {
        SetSize(pixelSize, condensed);
        var path = glyph == 0 ? Box(pixelSize * condensed, pixelSize) : outlines.GetGlyphPath(glyph);
        if (path is { IsEmpty: false }) return path;
        path?.Dispose();
        return null;
    }

    /// <summary>Returns the coloured picture of an emoji; null for a blank.</summary>
    public SKTextBlob? Picture(ushort glyph, float pixelSize, float condensed)
    {
        SetSize(pixelSize, condensed);
        var picture = SKTextBlob.Create(BitConverter.GetBytes(glyph), SKTextEncoding.GlyphId, outlines);
        if (picture is { Bounds.IsEmpty: false }) return picture;
        picture?.Dispose();
        return null;
    }

    private void SetSize(float pixelSize, float condensed) => (outlines.Size, outlines.ScaleX) = (pixelSize, condensed);

    /// <summary>Returns the empty box that stands for a letter which no typeface has, so that no player's name is invisible.</summary>
    private SKPath Box(float width, float height)
    {
        var box = new SKRect(0.08f * width, -CapHeight * height, 0.5f * width, 0f);
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        path.AddRect(box);
        path.AddRect(SKRect.Inflate(box, -0.06f * height, -0.06f * height));
        return path.Detach();
    }
}
