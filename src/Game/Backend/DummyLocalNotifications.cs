namespace Faceoff.GameCore.Backend;

/// <summary>Stands for desktop machines, which remind nobody.</summary>
public sealed class DummyLocalNotifications : LocalNotificationsInterface
{
    public void ReSetUpLocalNotifications()
    {
    }
}
