using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>A number on a developers' page that can be typed anew. While what stands there is no number, the last one counts.</summary>
internal sealed class DebugNumber(string label, float value)
{
    private string text = value.ToString(CultureInfo.InvariantCulture);

    public float Value { get; internal set; } = value;

    /// <summary>Takes a row of its own.</summary>
    /// <returns>Whether another number has been typed.</returns>
    public bool Draw()
    {
        var gui = World.Current.Gui;
        gui.BeginRow();
        var isChanged = DrawInRow();
        gui.EndRow();
        return isChanged;
    }

    /// <summary>Leaves room for more in the row that is being drawn.</summary>
    /// <returns>Whether another number has been typed.</returns>
    public bool DrawInRow()
    {
        var gui = World.Current.Gui;
        gui.Label(label);
        text = gui.TextField(text);
        if (!float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var typed) || typed == Value) return false;
        Value = typed;
        return true;
    }
}
