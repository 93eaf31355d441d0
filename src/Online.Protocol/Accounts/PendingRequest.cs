namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request that waits to be sent or answered.</summary>
internal sealed class PendingRequest(AccountRequest request, string? userId, string? file, Action<AccountReply>? onReply)
{
    public AccountRequest Request { get; } = request;

    public Action<AccountReply>? OnReply { get; } = onReply;

    /// <summary>The file with a durable request; null if it couldn't be written.</summary>
    public string? File { get; } = file;

    /// <summary>Whether the request is durable. One that was read from disk always is, as its own flag isn't stored.</summary>
    public bool IsDurable => File is not null || Request.IsDurable;

    /// <summary>Whether the answer has arrived, though the game may not have handled it yet.</summary>
    public bool IsAnswered { get; set; }

    /// <summary>Ends the wait of a request that is not durable.</summary>
    public CancellationTokenSource? Patience { get; init; }

    public CancellationToken Expired => Patience?.Token ?? CancellationToken.None;

    /// <summary>Whether the request can be sent now. A durable one waits until its own account is signed in; the service decides about all others.</summary>
    public bool CanGo(string? signedIn) => !IsDurable || (signedIn is not null && (userId ?? signedIn) == signedIn);
}
