namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Manages the pads of a console. There is no console version yet.</summary>
public sealed class PS4GamePadManager : Component;
