using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A text field for which a console shows its own keyboard. There is no console version yet.</summary>
public sealed class PS4UIInput : UiInput
{
    /// <summary>What that keyboard says above the line.</summary>
    public string PS4IMETitle { get; set; } = "";

    /// <summary>What it shows in an empty line.</summary>
    public string PS4IMEPlaceholder { get; set; } = "";
}
