namespace Faceoff.GameCore.Foundation;

/// <summary>
/// One message on the <see cref="NotificationCenter"/>. All listeners get the same object, one after the other. A listener that has handled the message may set
/// its data to null, so that the next ones ignore it.
/// </summary>
public sealed class Notification(NotificationType type, object? data = null, object? otherData = null)
{
    public NotificationType type = type;
    public object? data = data;
    public object? otherData = otherData;
}
