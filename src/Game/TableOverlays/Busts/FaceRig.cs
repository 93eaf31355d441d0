using System.Text.Json;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What all faces share: the facial animations, and how each of twenty weights, such as "smile", moves the parts of a face.</summary>
internal sealed class FaceRig
{
    public const int WeightCount = (int)AlignBust.BlendShapes.mouth_pout + 1;

    private static FaceRig? current;

    private readonly (FaceControl Control, float Amount)[][] effects = new (FaceControl, float)[WeightCount][];
    private readonly Dictionary<string, FaceClip> clips = [];

    private FaceRig(JsonElement content)
    {
        foreach (var weight in content.GetProperty("controls").EnumerateObject())
        {
            effects[(int)Enum.Parse<AlignBust.BlendShapes>(weight.Name)] =
                [.. weight.Value.EnumerateObject().SelectMany(static effect => Named(effect.Name, effect.Value.GetSingle()))];
        }

        foreach (var clip in content.GetProperty("animations").EnumerateObject()) clips.Add(clip.Name, new(clip.Value));
    }

    public static FaceRig Current
    {
        get
        {
            if (current is not null) return current;
            var file = World.Current.Resources.FileOf("Heroes/shared/rig", ".json") ?? throw new FileNotFoundException("The heroes' shared rig is missing");
            using var content = JsonDocument.Parse(File.ReadAllBytes(file));
            return current = new(content.RootElement);
        }
    }

    public FaceClip? Clip(string name) => clips.GetValueOrDefault(name);

    /// <summary>Converts the weights that shape a face (0 to 1) to the controls that move its parts.</summary>
    public void Control(ReadOnlySpan<float> weights, Span<float> controls)
    {
        controls.Clear();
        for (var i = 0; i < weights.Length; i++)
        {
            if (weights[i] == 0f) continue;
            foreach (var (control, amount) in effects[i]) controls[(int)control] += weights[i] * amount;
        }

        foreach (var lid in (ReadOnlySpan<FaceControl>)[FaceControl.RightClosed, FaceControl.RightWide, FaceControl.RightSqueeze])
        {
            controls[(int)lid] = Math.Clamp(controls[(int)lid], 0f, 1f);
            controls[(int)lid.OfLeft()] = Math.Clamp(controls[(int)lid.OfLeft()], 0f, 1f);
        }
    }

    /// <summary>Returns the controls for a name in "rig.json": "closed" means both eyes, "L.closed" the hero's left one.</summary>
    private static IEnumerable<(FaceControl Control, float Amount)> Named(string name, float amount)
    {
        if (Enum.TryParse<FaceControl>(name, ignoreCase: true, out var only)) return [(only, amount)];
        var right = Enum.Parse<FaceControl>("Right" + name[(name.IndexOf('.', StringComparison.Ordinal) + 1)..], ignoreCase: true);
        if (name.StartsWith("R.", StringComparison.Ordinal)) return [(right, amount)];
        return name.StartsWith("L.", StringComparison.Ordinal) ? [(right.OfLeft(), amount)] : [(right, amount), (right.OfLeft(), amount)];
    }
}
