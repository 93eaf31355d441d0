using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The player's chips at a cash table, and every sum on its way between there and the balance. A file of their own keeps them, which stays
/// when the player logs out: whenever the game or the service is switched off, each sum is moved once.
/// </summary>
internal sealed class TableChips : HxInstance<TableChips>
{
    private readonly KeptObject<Contents> file = new("table");
    private bool isSeated;
    private int returnedUnseen;
    private int lostUnseen;

    /// <summary>What comes home from the table in any case.</summary>
    public int Stack => kept.Stack;

    /// <summary>What the player can bring to a table: the balance, and what the service has still to book. What is on its way to a table is spent.</summary>
    public int Affordable
    {
        get
        {
            var unbooked = kept.Transfers.Where(static transfer => transfer.Owner == User && transfer.Stake is null).Sum(static transfer => (long)transfer.Chips);
            // Of the richest player's winnings, some no longer fit into the purse.
            return (int)Math.Min(int.MaxValue, unbooked + (PlayerData.currency.chips?.serverCachedVal ?? 0));
        }
    }

    private static string User => PlayerData.LoggedInUser ?? "";

    private Contents kept => file.Value;

    /// <summary>
    /// Keeps what the player has at the table, each time it changes. Without a seat that was paid for, as at a table for show, nothing is kept.
    /// </summary>
    /// <param name="stack">What comes home in any case.</param>
    /// <param name="stake">What may come home as well; none if nothing is open.</param>
    public void Keep(int stack, OpenStake? stake)
    {
        if (!isSeated) return;
        (kept.Stack, kept.Stake) = (stack, stake);
        file.Save();
    }

    /// <summary>Pays for a seat. The table hands out the stack without waiting for the answer.</summary>
    public void BuyIn(int chips, Action<bool>? onResult)
    {
        SetAside();
        isSeated = true;
        kept.StackId = Guid.NewGuid();
        AddToStack(chips, onResult);
    }

    /// <summary>Pays for chips that the table has already added.</summary>
    public void AddToStack(int chips, Action<bool>? onResult = null)
    {
        kept.Stack += chips;
        kept.Owner = User;
        Move(new(Guid.NewGuid(), User, -chips), onResult);
    }

    /// <summary>Pays for chips that the table adds once they are paid for. If the player has left it by then, they go back to the balance.</summary>
    public void Rebuy(int chips, Action<bool> onResult)
    {
        var transfer = new Transfer(Guid.NewGuid(), User, -chips) { IsAwaited = true };
        Move(transfer, isPaid => onResult(isPaid && transfer.IsAwaited));
    }

    /// <summary>
    /// The way to a tournament is cut off. If that was the end of the service, and not of the player's own line, the fee comes back. Else it is not lost, as
    /// the place is kept.
    /// </summary>
    public void AskForFee(int chips, string room)
    {
        if (chips <= 0) return;
        kept.Transfers.Add(new(Guid.NewGuid(), User, chips) { Stake = new() { Room = room, ChipsIfServiceEnds = chips } });
        file.Save();
    }

    /// <summary>The table is left, or was when the game ended: what the player had there goes back to the balance.</summary>
    public void BringBack()
    {
        SetAside();
        SendUnsent();
        List<string> news = [];
        if (returnedUnseen > 0) news.Add(Returned(returnedUnseen));
        if (lostUnseen > 0) news.Add(Lost(lostUnseen));
        if (news.Count > 0) _ = new ModalDialogInfo("lostChips.title", string.Join(' ', news), cancelButtonTextKey: null, showClosebutton: false);
        returnedUnseen = lostUnseen = 0;
    }

    /// <summary>
    /// Has the service finish what was on its way before it tells the balance, which then holds it. At the start of the game nobody sits at a
    /// table any more.
    /// </summary>
    public void SettleBeforeAccountLoad()
    {
        if (!HxServerManager.Instance.HasFinishedLoadingPlayerData) SetAside();
        SendUnsent();
    }

    /// <summary>The answer to a transfer; one that is closed already doesn't care.</summary>
    public void OnReply(Guid id, AccountReply reply, Action<bool>? onResult = null)
    {
        if (kept.Transfers.Find(transfer => transfer.Id == id) is not { } transfer) return;
        // Nobody knows whether an unanswered one has been carried out: it stays, and is sent again under its id.
        if (reply.ErrorCode != AccountErrors.Transport) Close(transfer, isDone: !reply.HasErrors);
        // Answers come in the order of the requests: an account that was loaded before this one doesn't hold the sum yet.
        var chips = reply.HasErrors ? 0 : reply.ScriptData?["delta"]?.GetValue<int>() ?? transfer.Chips;
        if (!reply.HasErrors && transfer.Owner == User) PlayerData.currency.chips?.Adopt(chips);
        // Who has the fee of a tournament back has no place there.
        if (!reply.HasErrors && transfer.Stake is { } stake) KeptPlace.GiveUp(stake.Room);

        onResult?.Invoke(!reply.HasErrors);
        if (chips > 0) Tell(chips, Returned(chips), ref returnedUnseen);
        // Of several bets, some may never have reached the table.
        var lost = transfer.Stake is { IsBet: true } && reply.ErrorCode != AccountErrors.Transport ? transfer.Chips - chips : 0;
        if (lost > 0) Tell(lost, Lost(lost), ref lostUnseen);
    }

    /// <param name="chips">What became of them is said in the menus if the player isn't there yet.</param>
    private static void Tell(int chips, string news, ref int unseen)
    {
        if (!HxServerManager.Instance.HasFinishedLoadingPlayerData) unseen += chips;
        else if (MissedNews.Instance.IsAny) MissedNews.Instance.Add(news);
        // Whoever has just left the table knows what comes.
        else NotificationBanner.Say(news);
    }

    private static string Returned(int chips) => Said("lostChips.text", chips);

    private static string Lost(int chips) => Said("lostChips.hand", chips);

    private static string Said(string key, int chips) => World.Current.Localisation.Format(key, chips.InMoney());

    /// <summary>
    /// Turns the stack into a transfer to the balance, so that the next table can begin anew. Chips that were awaited for it go with it, as if they had come:
    /// they are the same chips in an older copy of the file.
    /// </summary>
    private void SetAside()
    {
        isSeated = false;
        foreach (var rebuy in kept.Transfers.FindAll(static transfer => transfer.IsAwaited))
        {
            rebuy.IsAwaited = false;
            PutOnStack(rebuy);
        }

        var owed = kept.Stack - kept.Unpaid;
        if (owed > 0) kept.Transfers.Add(new(kept.StackId ?? Guid.NewGuid(), kept.Owner, owed));
        if (kept.Stake is { } stake) kept.Transfers.Add(new(Guid.NewGuid(), kept.Owner, stake.ChipsIfServiceEnds) { Stake = stake });
        if (kept is { Stack: 0, Stake: null, Transfers.Count: 0 }) return;
        (kept.Stack, kept.StackId, kept.Stake, kept.Unpaid) = (0, null, null, 0);
        file.Save();
    }

    /// <summary>Sends what nobody has sent yet. All else the account client asks for until it is answered, in the next run as well.</summary>
    private void SendUnsent()
    {
        if (PlayerData.LoggedInUser is null) return;
        foreach (var transfer in kept.Transfers.FindAll(static transfer => transfer.Owner == User && !OnlineServices.Instance.Accounts.IsPending(transfer.Id)))
        {
            if (transfer.Chips > 0) HxDebug.LogSF("Restoring chips from cache: {0}", transfer.Chips);
            Send(transfer, null);
        }
    }

    private void Move(Transfer transfer, Action<bool>? onResult)
    {
        kept.Transfers.Add(transfer);
        file.Save();
        Send(transfer, onResult);
    }

    private static void Send(Transfer transfer, Action<bool>? onResult)
    {
        var requests = BackendManager.Instance.eventHandler.chipsRequests;
        if (transfer.Stake is { } stake) requests.ReturnStake(stake, transfer.Id, Take);
        else requests.ModifyChipsBy(transfer.Chips, AbstractValueData.Reason, transfer.Id, Take);

        void Take(AccountReply reply) => Instance.OnReply(transfer.Id, reply, onResult);
    }

    private void Close(Transfer transfer, bool isDone)
    {
        kept.Transfers.Remove(transfer);
        if (isDone && transfer.IsAwaited)
        {
            PutOnStack(transfer);
        }
        else if (!isDone && transfer is { Chips: > 0, Stake: null })
        {
            // The service repeats its answer to an id, so another attempt needs another.
            kept.Transfers.Add(new(Guid.NewGuid(), transfer.Owner, transfer.Chips));
        }
        else if (!isDone && transfer is { Chips: < 0, IsAwaited: false })
        {
            kept.Unpaid -= transfer.Chips;
        }

        file.Save();
    }

    private void PutOnStack(Transfer rebuy) => (kept.Stack, kept.Owner) = (kept.Stack - rebuy.Chips, rebuy.Owner);

    /// <summary>A sum on its way to the balance; to the table if it is negative.</summary>
    private sealed record Transfer(Guid Id, string Owner, int Chips)
    {
        /// <summary>The table adds the chips only once they are paid for.</summary>
        public bool IsAwaited { get; set; }

        /// <summary>What the service has to decide on; none for chips that are the player's whatever has happened at the table.</summary>
        public OpenStake? Stake { get; init; }
    }

    private sealed class Contents
    {
        public int Stack { get; set; }

        /// <summary>
        /// The number under which the stack goes home. It is kept with it from the buy-in on, so that an older copy of the file brings the chips only once.
        /// </summary>
        public Guid? StackId { get; set; }

        public OpenStake? Stake { get; set; }

        /// <summary>The chips on the stack whose payment was refused.</summary>
        public int Unpaid { get; set; }

        /// <summary>The account whose stack it is.</summary>
        public string Owner { get; set; } = "";

        public List<Transfer> Transfers { get; set; } = [];
    }
}
