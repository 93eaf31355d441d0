namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Calls the listeners of a console's pad. There is no console version yet.</summary>
public sealed class PS4GamePadCallbackManager;
