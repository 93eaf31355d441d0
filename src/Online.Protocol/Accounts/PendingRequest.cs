namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request on its way, with what it needs until its answer.</summary>
internal sealed class PendingRequest(AccountRequest request, string? userId, string? file, Action<AccountReply>? onReply)
{
    public AccountRequest Request { get; } = request;

    public Action<AccountReply>? OnReply { get; } = onReply;

    /// <summary>The copy on disk of a durable request; none when it couldn't be written.</summary>
    public string? File { get; } = file;

    /// <summary>A request that was read back from disk is durable, whatever it says itself.</summary>
    public bool IsDurable => File is not null || Request.IsDurable;

    /// <summary>The answer is here, but the game has not heard it yet.</summary>
    public bool IsAnswered { get; set; }

    /// <summary>Ends the wait of a request that is not durable.</summary>
    public CancellationTokenSource? Patience { get; init; }

    public CancellationToken Expired => Patience?.Token ?? CancellationToken.None;

    /// <summary>A durable request waits for its own account; anything else goes out at once and the service judges it.</summary>
    public bool CanGo(string? signedIn) => !IsDurable || (signedIn is not null && (userId ?? signedIn) == signedIn);
}
