namespace Faceoff.GameCore.Backend;

/// <summary>Schedules reminders on a kind of device. They appear while the game is closed.</summary>
public interface LocalNotificationsInterface
{
    /// <summary>Called when the game goes into the background, or comes back.</summary>
    void ApplicationPause(bool isPaused);

    /// <param name="textKey">The key of the reminder's text.</param>
    /// <param name="date">When the reminder appears, by the device's clock.</param>
    void CreateNotification(string textKey, DateTime date);

    /// <summary>Asks the player once for the permission to show reminders, on devices that require it.</summary>
    void CheckForNotificationsPermissions();

    /// <summary>Cancels all reminders, and schedules them again.</summary>
    void ReSetUpLocalNotifications();
}
