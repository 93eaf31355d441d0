using System.Globalization;
using System.IO.Hashing;
using System.Numerics;
using System.Xml;
using Faceoff.Engine.Drawing;
using Svg.Skia;

namespace Faceoff.Engine.Art;

/// <summary>
/// A file of vector art. Its root element has the size of the sprite ("width", "height"). If only the middle of the sprite may be stretched, it also has the
/// widths of the borders ("data-slice": one number, or left, top, right, bottom). If the sprite doesn't turn around its middle, it also has the pivot
/// ("data-pivot", from the upper left corner).
/// </summary>
internal sealed class VectorFile
{
    private readonly string path;

    public VectorFile(string path)
    {
        this.path = path;
        var content = File.ReadAllBytes(path);
        Fingerprint = Convert.ToHexStringLower(XxHash128.Hash(content));
        using var reader = XmlReader.Create(new MemoryStream(content), new() { DtdProcessing = DtdProcessing.Ignore, XmlResolver = null });
        reader.MoveToContent();
        if (Numbers(reader.GetAttribute("width")) is not [var width] || Numbers(reader.GetAttribute("height")) is not [var height])
        {
            throw new InvalidDataException($"The art in '{path}' does not say its width and height");
        }

        Size = new(width, height);
        Border = Numbers(reader.GetAttribute("data-slice")) switch
        {
            [] => default,
            [var all] => new(all, all, all, all),
            [var left, var top, var right, var bottom] => new(left, top, right, bottom),
            _ => throw new InvalidDataException("data-slice takes one number or four"),
        };
        Pivot = Numbers(reader.GetAttribute("data-pivot")) is [var x, var y] ? new(x, y) : Size / 2f;
    }

    public Vector2 Size { get; }

    public Border Border { get; }

    public Vector2 Pivot { get; }

    /// <summary>A hash of the art file, to recognise outdated pictures of it.</summary>
    public string Fingerprint { get; }

    /// <summary>Draws the art at this many pixels per unit, with a transparent edge around it.</summary>
    public Surface Draw(float density, int margin)
    {
        using var art = new SKSvg();
        using var stream = File.OpenRead(path);
        var picture = art.Load(stream) ?? throw new InvalidDataException($"'{path}' holds no picture");
        var width = (int)MathF.Ceiling(Size.X * density - 0.01f) + margin * 2;
        var height = (int)MathF.Ceiling(Size.Y * density - 0.01f) + margin * 2;
        var drawn = new Surface(width, height);
        drawn.Paint(canvas =>
        {
            canvas.Translate(margin, margin);
            canvas.Scale(density);
            canvas.ClipRect(new(0f, 0f, Size.X, Size.Y));
            canvas.DrawPicture(picture);
        });
        return drawn;
    }

    private static float[] Numbers(string? text) =>
        text is null ? [] : Array.ConvertAll(
            text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries),
            static number => float.Parse(number.EndsWith("px", StringComparison.Ordinal) ? number[..^2] : number, CultureInfo.InvariantCulture));
}
