namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Confirms a pushed message, which the service keeps until then. <see cref="AccountClient"/> sends it.</summary>
public sealed class MessageReceived(Guid messageId) : AccountRequest
{
    public Guid MessageId { get; } = messageId;

    public override bool IsDurable => true;
}
