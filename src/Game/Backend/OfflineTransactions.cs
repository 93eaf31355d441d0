using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>Stores changes of a balance until the service has booked them. Each counts once, however often it is sent.</summary>
/// <param name="name">The name of the file that stores the changes.</param>
/// <param name="reason">The reason for the changes, as the service notes it.</param>
/// <param name="send">Sends a change of the balance: its amount and reason, the request's id, and what to do with the reply.</param>
internal sealed class OfflineTransactions(string name, string reason, Action<int, string, Guid, Action<AccountReply>> send)
{
    private readonly KeptObject<Contents> file = new(name);

    private Contents Kept => file.Value;

    public void Add(int delta)
    {
        Kept.Deltas.Add(delta);
        file.Save();
    }

    /// <summary>
    /// Sends the sum of all changes, unless an earlier sum is still waiting for its answer. Changes that are added meanwhile are sent the next time.
    /// </summary>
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
            // The service repeats its answer to an id, so a refused sum needs a new one.
            if (!reply.HasErrors) Kept.Deltas.RemoveRange(0, Kept.Sent);
            (Kept.Sent, Kept.Id) = (0, Guid.Empty);
            file.Save();
        });
    }

    private sealed class Contents
    {
        public List<int> Deltas { get; set; } = [];

        /// <summary>How many of the changes, beginning with the oldest, are in the sum that was sent; 0 if none was.</summary>
        public int Sent { get; set; }

        public Guid Id { get; set; }
    }
}
