namespace Faceoff.GameCore.Backend;

/// <summary>Knows which kinds of devices can remind the player.</summary>
public static class LocalNotificationManagerFactory
{
    public static LocalNotificationsInterface ManufactureLocalNotificationManager()
    {
        if (OperatingSystem.IsIOS()) return new IOSLocalNotifications();
        return World.Current.Machine.Reminders is { } reminders ? new AndroidLocalNotifications(reminders) : new DummyLocalNotifications();
    }
}
