namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Manages the pads of a console. Empty until there is a console version.</summary>
public sealed class PS4GamePadManager : Component;
