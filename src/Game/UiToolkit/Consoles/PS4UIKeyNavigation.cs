namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Goes from thing to thing with a console's pad. There is no console version yet.</summary>
public sealed class PS4UIKeyNavigation : Component;
