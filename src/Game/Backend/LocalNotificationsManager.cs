namespace Faceoff.GameCore.Backend;

/// <summary>Has the device remind the player of the game, where it can.</summary>
public sealed class LocalNotificationsManager : HxInstance<LocalNotificationsManager>
{
    private readonly LocalNotificationsInterface thisPlatformLocalNotification = new DummyLocalNotifications();

    /// <summary>Whether this machine can remind anybody of anything.</summary>
    public bool CanRemind => thisPlatformLocalNotification is not DummyLocalNotifications;

    /// <summary>Sets the reminders anew on devices that keep them while the game runs: they depend on what the account has just told.</summary>
    public void ReSetUpLocalNotificationsForIOS()
    {
        if (OperatingSystem.IsIOS()) thisPlatformLocalNotification.ReSetUpLocalNotifications();
    }
}
