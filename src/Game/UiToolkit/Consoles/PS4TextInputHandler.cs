namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Has a console ask for text. Empty until there is a console version.</summary>
public sealed class PS4TextInputHandler : Component;
