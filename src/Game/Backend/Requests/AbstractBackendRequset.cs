using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Base of the classes that send requests about the player's account.</summary>
public abstract class AbstractBackendRequset
{
    /// <summary>Logs a reply, without its session token, and calls the callback for failure or success.</summary>
    /// <param name="tag">The request's name in the log.</param>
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

    /// <summary>Sends a request. <paramref name="onResult"/> only gets whether the request has succeeded.</summary>
    protected static void Send(AccountRequest request, string tag, Action<bool>? onResult) =>
        Send(request, reply => OnResponseRecieved(reply, tag, onResult));

    /// <summary>Creates a request that is repeated until it is answered.</summary>
    protected static NamedEvent Durable(string eventKey) => new(eventKey) { Durable = true };
}
