namespace Faceoff.GameCore.Backend;

/// <summary>Reminds the player of the game, on devices that can do so.</summary>
public sealed class LocalNotificationsManager : HxInstance<LocalNotificationsManager>, LocalNotificationsInterface
{
    private readonly LocalNotificationsInterface thisPlatformLocalNotification = LocalNotificationManagerFactory.ManufactureLocalNotificationManager();

    /// <summary>Whether this device can remind the player.</summary>
    public bool CanRemind => thisPlatformLocalNotification is AndroidLocalNotifications;

    public void ApplicationPause(bool isPaused) => thisPlatformLocalNotification.ApplicationPause(isPaused);

    public void CreateNotification(string textKey, DateTime date) => thisPlatformLocalNotification.CreateNotification(textKey, date);

    public void CheckForNotificationsPermissions() => thisPlatformLocalNotification.CheckForNotificationsPermissions();

    public void ReSetUpLocalNotifications() => thisPlatformLocalNotification.ReSetUpLocalNotifications();

    /// <summary>Schedules the reminders of iOS devices again. Has no effect, as <see cref="IOSLocalNotifications"/> schedules none.</summary>
    public void ReSetUpLocalNotificationsForIOS()
    {
        if (thisPlatformLocalNotification is IOSLocalNotifications device) device.ReSetUpLocalNotifications();
    }
}
