using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>An effect with which a picture is drawn. It is controlled by numbers and colours, which have names. Widgets can share a material.</summary>
public abstract class UiMaterial
{
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<string, Color32> colors = [];

    /// <summary>Increases when a number or colour of the effect changes, so that widgets draw again.</summary>
    private int version;

    /// <summary>Adds the picture, drawn with this effect, to a widget's triangles.</summary>
    public abstract void Draw(Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look);

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float value) => Set(numbers, name, value);

    public Color32 GetColor(string name) => colors.GetValueOrDefault(name, Color32.White);

    public void SetColor(string name, Color32 value) => Set(colors, name, value);

    /// <summary>Whether the material has changed since version <paramref name="seen"/>, which is updated.</summary>
    internal bool HasChanged(ref int seen)
    {
        if (seen == version) return false;
        seen = version;
        return true;
    }

    private void Set<T>(Dictionary<string, T> values, string name, T value)
        where T : IEquatable<T>
    {
        if (values.TryGetValue(name, out var old) && old.Equals(value)) return;
        values[name] = value;
        version++;
    }
}
