using System.Xml.Linq;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>A drawing in a part of a hero: a single path, or a solid shape with an outline, light, shade and details on it.</summary>
internal sealed class Solid
{
    public Solid(XElement element)
    {
        IsBody = element.Name.LocalName == "g";
        Shape = new(IsBody ? element.Elements().First() : element);
        if (!IsBody) return;
        Details = [.. element.Elements().Skip(1).Select(static detail => new Solid(detail))];
        Ink = DrawnShape.Number(element, "data-ink") ?? 5f;
        if (element.Attribute("data-solid")?.Value.Split(' ') is [var shade, var light, var rim])
        {
            (Shade, Light, Rim) = (DrawnShape.Number(shade), DrawnShape.Number(light), DrawnShape.Number(rim));
        }
    }

    public bool IsBody { get; }
    public DrawnShape Shape { get; }
    public Solid[] Details { get; } = [];
    public float Ink { get; }
    public float Shade { get; } = 7f;
    public float Light { get; } = 3f;
    public float Rim { get; } = 2.5f;

    /// <summary>Whether the shape or any detail on it fulfils the condition.</summary>
    public bool Any(Func<DrawnShape, bool> condition) => condition(Shape) || Array.Exists(Details, detail => detail.Any(condition));
}
