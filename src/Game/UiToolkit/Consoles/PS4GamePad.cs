namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A console's pad. There is no console version yet.</summary>
public sealed class PS4GamePad;
