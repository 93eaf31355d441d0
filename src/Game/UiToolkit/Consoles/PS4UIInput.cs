using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A text field for which a console shows its own keyboard. There is no console version yet.</summary>
public sealed class PS4UIInput : UiInput
{
    /// <summary>The title that the console's keyboard shows above the text.</summary>
    public string PS4IMETitle { get; set; } = "";

    /// <summary>What the console's keyboard shows while the text is empty.</summary>
    public string PS4IMEPlaceholder { get; set; } = "";
}
