using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>A request that is being handled, and the transaction in which all its changes are stored.</summary>
public sealed record AccountWork(Transaction Transaction, string AccountId, Guid RequestId, DateTimeOffset Now)
{
    /// <summary>The session that sent the request; null if the service made it.</summary>
    public Session? Session { get; init; }

    public long Ticks => Now.ToUnixTimeMilliseconds();
}
