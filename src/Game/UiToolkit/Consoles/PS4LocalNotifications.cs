namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Shows reminders on a console. There is no console version yet.</summary>
public sealed class PS4LocalNotifications;
