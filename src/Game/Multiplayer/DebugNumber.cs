using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>A number that developers can edit on a debug page. While the typed text is no number, the last valid one counts.</summary>
internal sealed class DebugNumber(string label, float value)
{
    private string text = value.ToString(CultureInfo.InvariantCulture);

    public float Value { get; internal set; } = value;

    /// <summary>Shows the text field in a new row of the debug page.</summary>
    /// <returns>Whether the developer has changed the number.</returns>
    public bool Draw()
    {
        var gui = World.Current.Gui;
        gui.BeginRow();
        var isChanged = DrawInRow();
        gui.EndRow();
        return isChanged;
    }

    /// <summary>Shows the text field in the current row of the debug page.</summary>
    /// <returns>Whether the developer has changed the number.</returns>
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
