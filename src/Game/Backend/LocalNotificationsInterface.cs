namespace Faceoff.GameCore.Backend;

/// <summary>What a kind of device does about reminders that come while the game is closed.</summary>
public interface LocalNotificationsInterface
{
    /// <summary>The game goes into the background, or comes back.</summary>
    void ApplicationPause(bool isPaused);

    /// <param name="textKey">What it says.</param>
    /// <param name="date">When, on the device's clock.</param>
    void CreateNotification(string textKey, DateTime date);

    /// <summary>Asks the player once whether the game may remind him or her, where devices want to know that.</summary>
    void CheckForNotificationsPermissions();

    /// <summary>Sets all reminders anew.</summary>
    void ReSetUpLocalNotifications();
}
