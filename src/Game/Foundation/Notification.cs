namespace Faceoff.GameCore.Foundation;

/// <summary>
/// One message on the <see cref="NotificationCenter"/>. All its listeners get the same record, one after the other, and one that takes the
/// payload for itself may clear it for the rest.
/// </summary>
public sealed class Notification(NotificationType type, object? data = null, object? otherData = null)
{
    public NotificationType type = type;
    public object? data = data;
    public object? otherData = otherData;
}
