namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Calls the listeners of a console's pad. Empty until there is a console version.</summary>
public sealed class PS4GamePadCallbackManager;
