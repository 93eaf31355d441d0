using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>Stores changes of a balance until the service has booked them. Each change counts once, however often it is sent.</summary>
/// <param name="name">The name of the file with the balance changes.</param>
/// <param name="reason">The reason for the balance changes, for the service.</param>
/// <param name="send">Sends an amount and its reason under a request id, and passes on the reply.</param>
internal sealed class OfflineTransactions(string name, string reason, Action<int, string, Guid, Action<AccountReply>> send)
{
    private readonly KeptObject<Contents> file = new(name);

    private Contents Kept => file.Value;

    public void Add(int delta)
    {
        Kept.Deltas.Add(delta);
        file.Save();
    }

    /// <summary>Sends the stored balance changes to the service as one sum. Until the service has answered, newer changes wait.</summary>
    public void Push()
    {
        if (Kept.Deltas.Count == 0 || OnlineServices.Instance.Accounts.IsPending(Kept.Id)) return;
        if (Kept.Sent == 0)
        {
            (Kept.Sent, Kept.Id) = (Kept.Deltas.Count, Guid.NewGuid());
            file.Save();
        }

        var id = Kept.Id;
        send(Kept.Deltas.Take(Kept.Sent).Sum(), reason, id, reply =>
        {
            if (reply.ErrorCode == AccountErrors.Transport || id != Kept.Id) return;
            // Keep refused changes, and send them under a new id next time: for the old id, the service only repeats its refusal.
            if (!reply.HasErrors) Kept.Deltas.RemoveRange(0, Kept.Sent);
            (Kept.Sent, Kept.Id) = (0, Guid.Empty);
            file.Save();
        });
    }

    private sealed class Contents
    {
        public List<int> Deltas { get; set; } = [];

        /// <summary>How many balance changes were sent and still wait for the service's answer.</summary>
        public int Sent { get; set; }

        public Guid Id { get; set; }
    }
}
