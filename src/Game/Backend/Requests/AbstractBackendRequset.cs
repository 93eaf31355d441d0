using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>
/// Base of all that asks something of the player's account. Each turns a call of the game into a request and the reply into the caller's
/// callback; stored requests are repeated by the client below until they are answered.
/// </summary>
public abstract class AbstractBackendRequset
{
    /// <summary>Logs a reply and calls what fits it. A session token stays out of the log.</summary>
    /// <param name="tag">What the request is called in the log.</param>
    public static void OnResponseRecieved(AccountReply reply, string tag, Action? onFailed, Action? onSuccess)
    {
        if (reply.HasErrors)
        {
            HxDebug.LogErrorSF("Failed {0} => {1}", tag, reply.Errors!.ToJsonString());
            onFailed?.Invoke();
            return;
        }

        HxDebug.LogSF("Successful {0} => {1}", tag, reply.LogText);
        onSuccess?.Invoke();
    }

    public static void OnResponseRecieved(AccountReply reply, string tag, Action<bool>? onResult)
    {
        OnResponseRecieved(reply, tag, null, null);
        onResult?.Invoke(!reply.HasErrors);
    }

    protected static void Send(AccountRequest request, Action<AccountReply> onReply) => OnlineServices.Instance.Accounts.Send(request, reply =>
    {
        onReply(reply);
        AccountBooks.Settle(reply);
    });

    /// <summary>Sends a request of which the caller only wants to know whether it worked.</summary>
    protected static void Send(AccountRequest request, string tag, Action<bool>? onResult) =>
        Send(request, reply => OnResponseRecieved(reply, tag, onResult));

    /// <summary>An event that is repeated until it is answered.</summary>
    protected static NamedEvent Durable(string eventKey) => new(eventKey) { Durable = true };
}
