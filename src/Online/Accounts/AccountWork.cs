using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>One request of one player on its way through the rules; all it changes is kept together or not at all.</summary>
public sealed record AccountWork(Transaction Transaction, string AccountId, Guid RequestId, DateTimeOffset Now)
{
    /// <summary>The session that sent the request; null if the service made it.</summary>
    public Session? Session { get; init; }

    public long Ticks => Now.ToUnixTimeMilliseconds();
}
