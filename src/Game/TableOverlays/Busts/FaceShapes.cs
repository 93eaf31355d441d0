using System.Numerics;
using System.Xml.Linq;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The drawings that all faces are made of.</summary>
internal sealed class FaceShapes
{
    private readonly Outline[] mouthsByWeight;

    public FaceShapes(string folder)
    {
        Eyes = Read(Path.Combine(folder, "eye.svg"));
        Brows = Read(Path.Combine(folder, "brow.svg"));
        var mouths = Read(Path.Combine(folder, "mouth.svg"));
        Mouth = mouths["neutral"];
        mouthsByWeight = [.. Enumerable.Range((int)AlignBust.BlendShapes.smile, mouths.Count - 1).Select(i => mouths[((AlignBust.BlendShapes)i).ToString()])];
        Noses = XDocument.Load(Path.Combine(folder, "nose.svg")).Root!.Elements().ToDictionary(
            static nose => nose.Attribute("id")!.Value, static nose => nose.Elements().Select(static path => new DrawnShape(path)).ToArray());
    }

    /// <summary>The shapes of the left eye: "open", "wide", "shut" and "squeezed".</summary>
    public Dictionary<string, Outline> Eyes { get; }

    public Dictionary<string, Outline> Brows { get; }

    public Dictionary<string, DrawnShape[]> Noses { get; }

    /// <summary>The mouth at rest.</summary>
    public Outline Mouth { get; }

    /// <summary>Returns the mouth's shape when this expression is at its strongest.</summary>
    public ReadOnlySpan<Vector2> MouthOf(AlignBust.BlendShapes shape) => mouthsByWeight[shape - AlignBust.BlendShapes.smile].Points;

    private static Dictionary<string, Outline> Read(string file) => XDocument.Load(file).Descendants()
        .Where(static element => element.Name.LocalName == "path")
        .ToDictionary(static path => path.Attribute("id")!.Value, static path => Outline.Parse(path.Attribute("d")!.Value));
}
