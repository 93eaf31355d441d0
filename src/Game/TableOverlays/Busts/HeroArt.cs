using System.Numerics;
using System.Xml.Linq;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>All drawings of a character, in the order in which they cover each other.</summary>
internal sealed class HeroArt
{
    private static readonly Vector3 Flat = new(50f);

    /// <param name="look">The character.</param>
    /// <param name="folder">The folder of the character's drawings.</param>
    /// <param name="shapes">The eyes, brows, noses and mouths that all characters share.</param>
    public HeroArt(HeroLook look, string folder, FaceShapes shapes)
    {
        (Look, Shapes) = (look, shapes);
        var parts = new List<HeroPart>();
        var layers = new List<Layer>();
        var seen = new HashSet<string>();
        foreach (var name in look.Layers)
        {
            var isRepeated = !seen.Add(name);
            if (Enum.TryParse<FacePiece>(name, ignoreCase: true, out var piece))
            {
                // Neighbouring pieces of the face form one layer.
                if (layers.Count > 0 && layers[^1] is { Face: { } pieces } && !isRepeated) pieces.Add(piece);
                else layers.Add(new(null, [piece], isRepeated));
                continue;
            }

            foreach (var group in XDocument.Load(Path.Combine(folder, name + ".svg")).Root!.Elements())
            {
                var part = new HeroPart(group, parts.Count);
                parts.Add(part);
                layers.Add(new(part, null, isRepeated));
                if (name == "head") Head ??= part.Solids[0].Shape;
            }
        }

        (Parts, Layers) = ([.. parts], [.. layers]);
        if (Head is null) throw new InvalidDataException($"'{look.Name}' has no head");
    }

    public HeroLook Look { get; }

    public FaceShapes Shapes { get; }

    public HeroPart[] Parts { get; }

    /// <summary>The layers of the character's picture, the rearmost first.</summary>
    public Layer[] Layers { get; }

    /// <summary>The outline of the head. It clips eyes and mouth when the head is seen from the side.</summary>
    public DrawnShape Head { get; }

    public Turn TurnOf(SheetKind kind, float yaw) => kind switch
    {
        SheetKind.Head => new(yaw, 0f, Look.Head.Radii),
        SheetKind.Body => new(yaw, 0f, Look.Body.Radii),
        _ => new(0f, 0f, Flat),
    };

    /// <summary>A layer of the character's picture: a part, or pieces of the moving face.</summary>
    /// <param name="IsRepeated">Whether this layer draws a piece of the face, such as the brows, a second time in front of the hair.</param>
    internal sealed record Layer(HeroPart? Part, List<FacePiece>? Face, bool IsRepeated);
}
