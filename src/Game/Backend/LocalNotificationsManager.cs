namespace Faceoff.GameCore.Backend;

/// <summary>Has the device call the player back to the game, where it can.</summary>
public sealed class LocalNotificationsManager : HxInstance<LocalNotificationsManager>, LocalNotificationsInterface
{
    private readonly LocalNotificationsInterface thisPlatformLocalNotification = LocalNotificationManagerFactory.ManufactureLocalNotificationManager();

    /// <summary>Whether this machine can remind anybody of anything.</summary>
    public bool CanRemind => thisPlatformLocalNotification is AndroidLocalNotifications;

    public void ApplicationPause(bool isPaused) => thisPlatformLocalNotification.ApplicationPause(isPaused);

    public void CreateNotification(string textKey, DateTime date) => thisPlatformLocalNotification.CreateNotification(textKey, date);

    public void CheckForNotificationsPermissions() => thisPlatformLocalNotification.CheckForNotificationsPermissions();

    public void ReSetUpLocalNotifications() => thisPlatformLocalNotification.ReSetUpLocalNotifications();

    /// <summary>Sets the reminders anew on devices that keep them while the game runs: they depend on what the account has just told.</summary>
    public void ReSetUpLocalNotificationsForIOS()
    {
        if (thisPlatformLocalNotification is IOSLocalNotifications device) device.ReSetUpLocalNotifications();
    }
}
