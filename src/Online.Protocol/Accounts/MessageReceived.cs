namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Confirms a pushed message, so that the service stops repeating it. <see cref="AccountClient"/> does this, unless the player has to answer the message.
/// </summary>
public sealed class MessageReceived(Guid messageId) : AccountRequest
{
    public Guid MessageId { get; } = messageId;

    /// <summary>
    /// Whether the player takes the message's reward. If so, the service pays the reward, and sends the same reply as to <see cref="AccountEvents.Claim"/>.
    /// </summary>
    public bool TakesReward { get; init; }

    public override bool IsDurable => true;
}
