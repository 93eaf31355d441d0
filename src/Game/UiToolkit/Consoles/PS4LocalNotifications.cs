namespace Faceoff.GameCore.UiToolkit.Consoles;

/// <summary>Shows reminders on a console. Empty until there is a console version.</summary>
public sealed class PS4LocalNotifications;
