using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A button that a console's pad presses. Empty until there is a console version.</summary>
public sealed class PS4UIButtonScale : UiButtonScale;
