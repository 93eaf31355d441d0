using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The description of a character, from the file "hero.json" beside the drawings. Sizes are in the drawings' units.</summary>
internal sealed partial record HeroLook
{
    private static readonly Dictionary<string, HeroLook> Known = [];

    public required string Name { get; init; }
    public required SKColor Skin { get; init; }

    /// <summary>The names of the character's drawings and pieces of the face, the rearmost first.</summary>
    public required string[] Layers { get; init; }

    public required HeadNumbers Head { get; init; }
    public required BodyNumbers Body { get; init; }
    public required EyesNumbers Eyes { get; init; }
    public required BrowsNumbers Brows { get; init; }
    public required NoseNumbers Nose { get; init; }
    public required MouthNumbers Mouth { get; init; }

    /// <summary>The character's natural expression: weights from 0 to 100.</summary>
    public required Dictionary<AlignBust.BlendShapes, float> Rest { get; init; }

    private float[] RestWeights => field ??= [.. Enumerable.Range(0, FaceRig.WeightCount).Select(i => Rest.GetValueOrDefault((AlignBust.BlendShapes)i) / 100f)];

    /// <summary>Prepares the JSON reader in advance, as that takes longer than reading a file.</summary>
    public static void Prepare() => _ = LookJson.Default.HeroLook;

    public static HeroLook Of(string name)
    {
        if (Known.TryGetValue(name, out var look)) return look;
        var file = World.Current.Resources.FileOf($"Heroes/{name}/hero", ".json") ?? throw new FileNotFoundException($"There are no drawings of '{name}'");
        return Known[name] = JsonSerializer.Deserialize(File.ReadAllBytes(file), LookJson.Default.HeroLook)!;
    }

    /// <summary>Returns how strong a facial shape, such as a smile, is in the character's natural expression, from 0 to 1.</summary>
    public float RestOf(int weight) => RestWeights[weight];

    /// <summary>Where the middle of the head is, and the ellipsoid that it is built on.</summary>
    internal sealed record HeadNumbers(float Y, float Rx, float Ry, float Rz, float Scale = 1f, float Forward = 8f)
    {
        public Vector3 Radii => new(Rx, Ry, Rz);
    }

    internal sealed record BodyNumbers(float Rx, float Rz)
    {
        public Vector3 Radii => new(Rx, 400f, Rz);
    }

    internal sealed record EyesNumbers(
        float X, float Y, Vector2 Size, SKColor Colour, float Lid = 0f, float Tilt = 0f, int Lash = 0, float Iris = 8.6f, float Line = 4.2f,
        float Lower = 1f, float Drop = 0.6f, Vector2 Glance = default, SKColor? LidColour = null);

    internal sealed record BrowsNumbers(float X, float Y, Vector2 Size, string Style, SKColor Colour, float Tilt = 0f, int Outline = 0);

    internal sealed record NoseNumbers(string Style, float Y, float Size = 1f, SKColor? Blush = null);

    internal sealed record MouthNumbers(
        float Y, Vector2 Size, float X = 0f, SKColor? Lips = null, float Full = 1f, SKColor? Ink = null, float Line = 3.6f, int Outline = 0,
        string Tooth = "", int Shut = 1, int Folds = 1, int Under = 1);

    [JsonSourceGenerationOptions(PropertyNamingPolicy = JsonKnownNamingPolicy.SnakeCaseLower, Converters = [typeof(PairConverter), typeof(ColorConverter)])]
    [JsonSerializable(typeof(HeroLook))]
    private sealed partial class LookJson : JsonSerializerContext;

    /// <summary>Reads a list of two numbers, or a single number that is used for both.</summary>
    private sealed class PairConverter : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number) return new(reader.GetSingle());
            reader.Read();
            var x = reader.GetSingle();
            reader.Read();
            var y = reader.GetSingle();
            reader.Read();
            return new(x, y);
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) => throw new NotSupportedException();
    }

    private sealed class ColorConverter : JsonConverter<SKColor>
    {
        public override SKColor Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => SKColor.Parse(reader.GetString());

        public override void Write(Utf8JsonWriter writer, SKColor value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
