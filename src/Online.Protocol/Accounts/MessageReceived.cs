namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// Confirms a pushed message, which the service keeps until then. <see cref="AccountClient"/> sends it, except for a question: that is answered with it.
/// </summary>
public sealed class MessageReceived(Guid messageId) : AccountRequest
{
    public Guid MessageId { get; } = messageId;

    /// <summary>The player takes the reward that the message offers. The service pays it in the same step, and answers as to <see cref="AccountEvents.Claim"/>.</summary>
    public bool TakesReward { get; init; }

    public override bool IsDurable => true;
}
