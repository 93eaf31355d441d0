namespace Faceoff.GameCore.Backend;

/// <summary>Does nothing, as desktop machines show no reminders.</summary>
public sealed class DummyLocalNotifications : LocalNotificationsInterface
{
    public void ApplicationPause(bool isPaused) { }

    public void CreateNotification(string textKey, DateTime date) { }

    public void CheckForNotificationsPermissions() { }

    public void ReSetUpLocalNotifications() { }
}
