namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request on its way, with what it needs until its answer.</summary>
internal sealed class PendingRequest(AccountRequest request, string? userId, string? file, Action<AccountReply>? onReply)
{
    public AccountRequest Request { get; } = request;

    public Action<AccountReply>? OnReply { get; } = onReply;

    /// <summary>The copy on disk, if the request is durable.</summary>
    public string? File { get; } = file;

    /// <summary>Ends the wait of a request that is not durable.</summary>
    public CancellationToken Expired { get; init; }

    /// <summary>A durable request waits for its own account; anything else goes out at once and the service judges it.</summary>
    public bool CanGo(string? signedIn) => !Request.IsDurable || (signedIn != null && (userId ?? signedIn) == signedIn);
}
