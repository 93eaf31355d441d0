using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A button that a console's pad presses. There is no console version yet.</summary>
public sealed class PS4UIButtonScale : UiButtonScale;
