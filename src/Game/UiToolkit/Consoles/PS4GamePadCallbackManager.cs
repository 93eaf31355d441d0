namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Tells who listens to a console's pad. There is no console version yet.</summary>
public sealed class PS4GamePadCallbackManager;
