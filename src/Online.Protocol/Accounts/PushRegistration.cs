namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Tells the service where to send push notifications for this device.</summary>
public sealed class PushRegistration(string deviceOs, string pushId) : AccountRequest
{
    public string DeviceOs { get; } = deviceOs;

    public string PushId { get; } = pushId;
}
