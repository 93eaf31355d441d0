using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The local player's chips at a cash table, and every sum that is being moved between the table and the balance. They are stored in a file of their own, so
/// that each sum is moved exactly once, even if the game or the service is killed.
/// </summary>
internal sealed class TableChips : HxInstance<TableChips>
{
    private readonly KeptObject<Contents> file = new("table");
    private bool isSeated;
    private int returnedUnseen;
    private int lostUnseen;

    /// <summary>The chips that surely return to the balance if the game or its connection ends now.</summary>
    public int Stack => kept.Stack;

    /// <summary>
    /// The chips that the player can bring to a table: the balance, plus chips that are still on their way to the balance, minus chips on their way to a table.
    /// </summary>
    public int Affordable
    {
        get
        {
            var unbooked = kept.Transfers.Where(static transfer => transfer.Owner == User && transfer.Stake is null).Sum(static transfer => (long)transfer.Chips);
            // Limit the sum, which may be too large for an int.
            return (int)Math.Min(int.MaxValue, unbooked + (PlayerData.currency.chips?.serverCachedVal ?? 0));
        }
    }

    private static string User => PlayerData.LoggedInUser ?? "";

    private Contents kept => file.Value;

    /// <summary>Stores the player's chips at a cash table. To be called whenever they change. Does nothing if no buy-in was paid.</summary>
    /// <param name="stack">The chips that surely return to the balance if the game or its connection ends now.</param>
    /// <param name="stake">The chips at risk, such as a bet: the service decides how many return. Null for none.</param>
    public void Keep(int stack, OpenStake? stake)
    {
        if (!isSeated) return;
        (kept.Stack, kept.Stake) = (stack, stake);
        file.Save();
    }

    /// <summary>Pays the buy-in for a seat. The player gets the stack without waiting for the service's answer.</summary>
    public void BuyIn(int chips, Action<bool>? onResult)
    {
        SetAside();
        isSeated = true;
        kept.StackId = Guid.NewGuid();
        AddToStack(chips, onResult);
    }

    /// <summary>Adds chips to the stack, and pays for them without waiting for the service's answer.</summary>
    public void AddToStack(int chips, Action<bool>? onResult = null)
    {
        kept.Stack += chips;
        kept.Owner = User;
        Move(new(Guid.NewGuid(), User, -chips), onResult);
    }

    /// <summary>
    /// Pays for additional chips, which the table adds once the service has booked the payment. If the player has left by then, the chips return to the
    /// balance.
    /// </summary>
    public void Rebuy(int chips, Action<bool> onResult)
    {
        var transfer = new Transfer(Guid.NewGuid(), User, -chips) { IsAwaited = true };
        Move(transfer, isPaid => onResult(isPaid && transfer.IsAwaited));
    }

    /// <summary>Claims back the fee of an unfinished tournament. The claim succeeds only if the service was stopped during the tournament.</summary>
    public void AskForFee(int chips, string room)
    {
        if (chips <= 0) return;
        kept.Transfers.Add(new(Guid.NewGuid(), User, chips) { Stake = new() { Room = room, ChipsIfServiceEnds = chips } });
        file.Save();
    }

    /// <summary>Returns the last table's stack to the balance, and tells the player how many chips came back or were lost.</summary>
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

    /// <summary>Sends all open chip transfers, so that the loaded balance includes them. At the game's start, the last table's stack is also sent.</summary>
    public void SettleBeforeAccountLoad()
    {
        if (!HxServerManager.Instance.HasFinishedLoadingPlayerData) SetAside();
        SendUnsent();
    }

    /// <summary>Handles the service's answer to a chip transfer, unless an earlier answer has settled the transfer.</summary>
    public void OnReply(Guid id, AccountReply reply, Action<bool>? onResult = null)
    {
        if (kept.Transfers.Find(transfer => transfer.Id == id) is not { } transfer) return;
        // If no answer has come, keep the transfer, and send it again under the same id: the service may have booked it already.
        if (reply.ErrorCode != AccountErrors.Transport) Close(transfer, isDone: !reply.HasErrors);
        var chips = reply.HasErrors ? 0 : reply.ScriptData?["delta"]?.GetValue<int>() ?? transfer.Chips;
        // The service has changed the balance in the account. Change the game's copy of the balance by the same number of chips.
        if (!reply.HasErrors && transfer.Owner == User) PlayerData.currency.chips?.Adopt(chips);
        // After a refund of the fee, the player can't reconnect to the tournament.
        if (!reply.HasErrors && transfer.Stake is { } stake) KeptPlace.GiveUp(stake.Room);

        onResult?.Invoke(!reply.HasErrors);
        if (chips > 0) Tell(chips, Returned(chips), ref returnedUnseen);
        // The part of a bet that the service hasn't returned is lost.
        var lost = transfer.Stake is { IsBet: true } && reply.ErrorCode != AccountErrors.Transport ? transfer.Chips - chips : 0;
        if (lost > 0) Tell(lost, Lost(lost), ref lostUnseen);
    }

    /// <summary>
    /// Tells the player which chips have come back or were lost. Before the account is loaded, only adds them up, for <see cref="BringBack"/> to tell later.
    /// </summary>
    private static void Tell(int chips, string news, ref int unseen)
    {
        if (!HxServerManager.Instance.HasFinishedLoadingPlayerData) unseen += chips;
        else if (MissedNews.Instance.IsAny) MissedNews.Instance.Add(news);
        // No dialog is needed: the player has just left the table, and knows about these chips.
        else NotificationBanner.Say(news);
    }

    private static string Returned(int chips) => Said("lostChips.text", chips);

    private static string Lost(int chips) => Said("lostChips.hand", chips);

    private static string Said(string key, int chips) => World.Current.Localisation.Format(key, chips.InMoney());

    /// <summary>Turns the stack and all unanswered rebuys into one transfer to the balance.</summary>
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

    /// <summary>Sends the open transfers to the service, except those that already wait for its answer.</summary>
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
            // Try again under a new id: for the old one, the service would only repeat its refusal.
            kept.Transfers.Add(new(Guid.NewGuid(), transfer.Owner, transfer.Chips));
        }
        else if (!isDone && transfer is { Chips: < 0, IsAwaited: false })
        {
            kept.Unpaid -= transfer.Chips;
        }

        file.Save();
    }

    private void PutOnStack(Transfer rebuy) => (kept.Stack, kept.Owner) = (kept.Stack - rebuy.Chips, rebuy.Owner);

    /// <summary>A sum on its way to the balance; negative if it is on its way to the table.</summary>
    private sealed record Transfer(Guid Id, string Owner, int Chips)
    {
        /// <summary>Whether the table adds these chips only after the service has booked their payment.</summary>
        public bool IsAwaited { get; set; }

        /// <summary>Set for chips at risk, such as a bet: the service decides how many return to the balance. Null for all other transfers.</summary>
        public OpenStake? Stake { get; init; }
    }

    private sealed class Contents
    {
        public int Stack { get; set; }

        /// <summary>
        /// The id under which the stack will return to the balance. It is fixed at the buy-in, so that the stack is paid only once, even if an older copy of
        /// this file is restored.
        /// </summary>
        public Guid? StackId { get; set; }

        public OpenStake? Stake { get; set; }

        /// <summary>The chips that the player got at the table without paying, because the service has refused the payment.</summary>
        public int Unpaid { get; set; }

        /// <summary>The id of the account that owns the stack.</summary>
        public string Owner { get; set; } = "";

        public List<Transfer> Transfers { get; set; } = [];
    }
}
