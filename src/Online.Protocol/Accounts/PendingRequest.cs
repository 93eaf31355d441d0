namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request that waits to be sent or answered.</summary>
internal sealed class PendingRequest(AccountRequest request, string? userId, string? file, Action<AccountReply>? onReply)
{
    public AccountRequest Request { get; } = request;

    public Action<AccountReply>? OnReply { get; } = onReply;

    /// <summary>The file of a durable request; null if it couldn't be written, and for other requests.</summary>
    public string? File { get; } = file;

    /// <summary>A request that was read from disk is durable, even if its own flag says otherwise.</summary>
    public bool IsDurable => File is not null || Request.IsDurable;

    /// <summary>Whether the request has been answered or has timed out, though the game may not have handled that yet.</summary>
    public bool IsAnswered { get; set; }

    /// <summary>Ends the request after a time-out; null for a durable request.</summary>
    public CancellationTokenSource? Patience { get; init; }

    public CancellationToken Expired => Patience?.Token ?? CancellationToken.None;

    /// <summary>Whether the request can be sent now: a durable one waits until its own account is signed in.</summary>
    public bool CanGo(string? signedIn) => !IsDurable || (signedIn is not null && (userId ?? signedIn) == signedIn);
}
