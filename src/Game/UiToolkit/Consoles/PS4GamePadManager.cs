namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Looks after the pads of a console. There is no console version yet.</summary>
public sealed class PS4GamePadManager : Component;
