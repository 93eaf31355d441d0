namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Has a console ask for text. There is no console version yet.</summary>
public sealed class PS4TextInputHandler : Component;
