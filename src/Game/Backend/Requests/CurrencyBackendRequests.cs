using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Requests changes of a balance. They are repeated until the service has answered, and each is booked once.</summary>
public abstract class CurrencyBackendRequests(string eventKey, string tag) : AbstractBackendRequset
{
    protected void ModifyBy(int delta, string reason, Action<bool>? onResult) => Send(Change(delta, reason, Guid.NewGuid()), tag, onResult);

    protected void ModifyBy(int delta, string reason, Guid id, Action<AccountReply> onReply) => Send(Change(delta, reason, id), reply =>
    {
        OnResponseRecieved(reply, tag, null, null);
        onReply(reply);
    });

    private NamedEvent Change(int delta, string reason, Guid id) =>
        new NamedEvent(eventKey) { Durable = true, Id = id }.Set("delta", delta).Set("reason", reason);
}
