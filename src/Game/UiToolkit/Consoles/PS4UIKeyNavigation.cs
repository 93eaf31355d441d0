namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Moves from control to control with a console's pad. Empty until there is a console version.</summary>
public sealed class PS4UIKeyNavigation : Component;
