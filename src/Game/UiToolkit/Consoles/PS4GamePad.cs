namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A console's pad. Empty until there is a console version.</summary>
public sealed class PS4GamePad;
