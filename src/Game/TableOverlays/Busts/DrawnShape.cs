using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>One path of a part: drawn from the front and from the side, or drawn once and bent around the head or body.</summary>
internal sealed class DrawnShape
{
    private readonly Outline front;
    private readonly Outline? side, left;
    private readonly float? above;
    private readonly (float From, float To) seen = (-90f, 90f);

    public DrawnShape(XElement path)
    {
        front = Outline.Parse(path.Attribute("d")!.Value);
        side = path.Attribute("data-side") is { } right ? Outline.Parse(right.Value) : null;
        // The view from the left is the mirrored view from the right, unless it has its own drawing.
        left = path.Attribute("data-left") is { } other ? Outline.Parse(other.Value) : side?.Mirrored();
        above = Number(path, "data-wrap");
        if (path.Attribute("data-yaw")?.Value.Split(' ') is [var from, var to]) seen = (Number(from), Number(to));
        Follow = Enum.TryParse<PartFollow>(path.Attribute("data-follow")?.Value, ignoreCase: true, out var follow) ? follow : PartFollow.Nothing;
        Fill = Color(path, "fill", "#2A1608");
        Stroke = Color(path, "stroke", "none");
        StrokeWidth = Number(path, "stroke-width") ?? 0f;
    }

    public SKColor? Fill { get; }
    public SKColor? Stroke { get; }
    public float StrokeWidth { get; }
    public PartFollow Follow { get; }

    /// <summary>Whether this shape is bent around the head or body when the hero turns, as a moustache is.</summary>
    public bool IsWrapped => above is not null;

    /// <summary>Returns the path as it looks on the turned hero; null if it is out of sight.</summary>
    /// <param name="turn">The turn of the head or body.</param>
    /// <param name="runOn">Whether a point that turns out of sight stops at the edge of the head (0), or moves on beyond it (1).</param>
    public Outline? At(in Turn turn, float runOn = 0f)
    {
        if (turn.Yaw < seen.From || turn.Yaw > seen.To) return null;
        if (above is { } height) return front.Wrapped(turn, height, runOn);
        if (side is null || turn.Profile == 0f) return front;
        return front.Blend(turn.Yaw > 0f ? side : left!, turn.Profile);
    }

    public static float? Number(XElement element, string name) => element.Attribute(name) is { } attribute ? Number(attribute.Value) : null;

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static SKColor? Color(XElement path, string name, string otherwise)
    {
        var text = path.Attribute(name)?.Value ?? otherwise;
        if (text == "none") return null;
        var color = SKColor.Parse(text);
        return Number(path, "opacity") is { } opacity ? color.WithAlpha((byte)MathF.Round(255f * opacity)) : color;
    }
}
