namespace Faceoff.GameCore.Backend;

/// <summary>Stands for desktop machines, which remind nobody.</summary>
public sealed class DummyLocalNotifications : LocalNotificationsInterface
{
    public void ApplicationPause(bool isPaused) { }

    public void CreateNotification(string textKey, DateTime date) { }

    public void CheckForNotificationsPermissions() { }

    public void ReSetUpLocalNotifications() { }
}
