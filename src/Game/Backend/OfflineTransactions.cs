using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>Changes of a balance that the server has still to hear of. However often they are told, they count once.</summary>
/// <param name="name">What they are kept as.</param>
/// <param name="reason">What the books say for them.</param>
/// <param name="send">Asks for a change of the balance, under a number.</param>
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
    /// Sends the sum, unless the account client has it already; what comes in meanwhile waits for the next. Under its number the server books it once.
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
            // The service repeats its answer to a number, so what it has refused needs another.
            if (!reply.HasErrors) Kept.Deltas.RemoveRange(0, Kept.Sent);
            (Kept.Sent, Kept.Id) = (0, Guid.Empty);
            file.Save();
        });
    }

    private sealed class Contents
    {
        public List<int> Deltas { get; set; } = [];

        /// <summary>How many of them have been sent.</summary>
        public int Sent { get; set; }

        public Guid Id { get; set; }
    }
}
