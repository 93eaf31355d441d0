namespace Faceoff.GameCore.Backend;

/// <summary>What a kind of device can do about reminders that come while the game is closed.</summary>
public interface LocalNotificationsInterface
{
    /// <summary>Sets all reminders anew.</summary>
    void ReSetUpLocalNotifications();
}
