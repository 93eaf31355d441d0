using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui.Materials;

/// <summary>How a picture is turned into what shows, steered by numbers and colours that have names.</summary>
public abstract class UiMaterial
{
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<string, Color32> colors = [];

    /// <summary>Counts up with every change, so that widgets know when to draw anew.</summary>
    internal int Version { get; private set; }

    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    public void SetFloat(string name, float value)
    {
        if (numbers.TryGetValue(name, out var old) && old == value) return;
        numbers[name] = value;
        Version++;
    }

    public Color32 GetColor(string name) => colors.GetValueOrDefault(name, Color32.White);

    public void SetColor(string name, Color32 value)
    {
        if (colors.TryGetValue(name, out var old) && old == value) return;
        colors[name] = value;
        Version++;
    }

    /// <summary>Writes the picture into a widget's triangles.</summary>
    public abstract void Draw(Geometry shape, Sprite picture, in Box box, Color32 tint, in SpriteLook look);
}
