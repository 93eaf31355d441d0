namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Reminds the player by way of a console. There is no console version yet.</summary>
public sealed class PS4LocalNotifications;
