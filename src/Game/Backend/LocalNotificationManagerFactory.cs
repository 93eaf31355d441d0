namespace Faceoff.GameCore.Backend;

/// <summary>Creates the object that schedules reminders on this kind of device.</summary>
public static class LocalNotificationManagerFactory
{
    public static LocalNotificationsInterface ManufactureLocalNotificationManager()
    {
        if (OperatingSystem.IsIOS()) return new IOSLocalNotifications();
        return World.Current.Machine.Reminders is { } reminders ? new AndroidLocalNotifications(reminders) : new DummyLocalNotifications();
    }
}
