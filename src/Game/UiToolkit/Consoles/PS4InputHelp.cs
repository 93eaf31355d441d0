namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Explains the buttons of a console's pad. Empty until there is a console version.</summary>
public sealed class PS4InputHelp : Component;
