namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Explains the buttons of a console's pad. There is no console version yet.</summary>
public sealed class PS4InputHelp : Component;
