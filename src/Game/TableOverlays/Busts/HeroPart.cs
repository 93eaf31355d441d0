using System.Xml.Linq;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>A part of a hero that moves as one: the hat, a braid, an ear. It is painted once for each angle and then only moved.</summary>
internal sealed class HeroPart
{
    public HeroPart(XElement group, int number)
    {
        Number = number;
        IsOnBody = group.Attribute("data-space")?.Value == "body";
        Depth = DrawnShape.Number(group, "data-depth") ?? 0f;
        Solids = [.. group.Elements().Select(static element => new Solid(element))];
        if (group.Attribute("data-pin")?.Value.Split(' ') is [var x, var y, var z])
        {
            Place = new(
                new(DrawnShape.Number(x), DrawnShape.Number(y), DrawnShape.Number(z)), DrawnShape.Number(group, "data-face"), DrawnShape.Number(group, "data-least") ?? 0f,
                DrawnShape.Number(group, "data-flip") ?? 0f);
        }

        Follow = Enum.TryParse<PartFollow>(group.Attribute("data-follow")?.Value, ignoreCase: true, out var follow) ? follow : PartFollow.Nothing;
        HasLips = Any(static shape => shape.Follow == PartFollow.Lip);
        HasJaw = Any(static shape => shape.Follow == PartFollow.Jaw);
        IsOnFace = !IsOnBody && Place is null && Depth == 0f && Any(static shape => shape.IsWrapped);
    }

    /// <summary>The part's place in the list of all parts of the hero.</summary>
    public int Number { get; }

    /// <summary>Whether the part moves with the body, and not with the head.</summary>
    public bool IsOnBody { get; }

    /// <summary>How far the part lies in front of the middle of the head.</summary>
    public float Depth { get; }

    public PartFollow Follow { get; }

    /// <summary>Where a flat part, such as an ear, is fastened to the hero; null for other parts.</summary>
    public PartPlace? Place { get; }

    public Solid[] Solids { get; }

    /// <summary>Whether the ends of the part move with the corners of the mouth, as a moustache's do.</summary>
    public bool HasLips { get; }

    /// <summary>Whether the lower half of the part moves with the chin, as the head's does.</summary>
    public bool HasJaw { get; }

    /// <summary>Whether the part lies on the face, and so moves with the face's curved surface.</summary>
    public bool IsOnFace { get; }

    private bool Any(Func<DrawnShape, bool> condition) => Array.Exists(Solids, solid => solid.Any(condition));
}
