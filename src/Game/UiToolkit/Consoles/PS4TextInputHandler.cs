namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>A console's text input. This class is empty until there is a console version.</summary>
public sealed class PS4TextInputHandler : Component;
