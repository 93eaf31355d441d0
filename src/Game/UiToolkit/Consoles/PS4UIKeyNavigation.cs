namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Moves from control to control with a console's pad. There is no console version yet.</summary>
public sealed class PS4UIKeyNavigation : Component;
