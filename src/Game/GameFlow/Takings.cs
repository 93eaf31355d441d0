namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// What the local player takes home from a cash table if the stay ends now: as much as the table that plays on has for the seat. The door, the closed
/// window, the killed game and the lost line all ask here.
/// </summary>
internal sealed class Takings(Table table, Payout payout)
{
    // Without chips that were bought: those are the player's whatever the room hears, and whenever they come.

    /// <summary>What there was before each word that this client has sent to the room, and that hasn't come back yet.</summary>
    private readonly Queue<Chips> beforeUnheard = new();

    private Chips? latest;
    private Chips? last;

    /// <summary>All that was sent arrives, as it does when the game is killed.</summary>
    public Chips Now =>
        last?.With(Bought) ??
        (payout.Winnings is { } winnings ? new(Own.ChipStack + winnings, 0)
        : payout.ShareToCome is { } share ? new(Own.ChipStack + share, Own.ChipsInPot, share)
        : AmidHand);

    /// <summary>What the player has paid for since sitting down, as far as it is on the stack.</summary>
    public int Bought { get; private set; }

    private Player Own => table[0];

    /// <summary>
    /// What a hand that is being dealt still takes from the seat stays there, and so does a bet that the room has heard of, whoever comes to approve it. What
    /// nobody can win comes along.
    /// </summary>
    private Chips AmidHand
    {
        get
        {
            var due = Math.Min(Own.ChipStack, GameController.Instance.EntryFeeToCome + MultiplayerManager.Instance.Approval.ChipsToCome);
            var returned = payout.BetOutOfReach;
            return new(Own.ChipStack - due + returned, Own.ChipsInPot + due - returned);
        }
    }

    /// <summary>Called once a frame, as moves change the table before they are sent.</summary>
    /// <returns>
    /// What is there if the game is killed, which may happen on a dead line: nobody gains by a word that the others haven't heard. Once it is settled who
    /// plays for the pot, all pay the same, whatever becomes of this client.
    /// </returns>
    public Chips Note()
    {
        var now = Now;
        latest = now.With(-Bought);
        var isPaidByAll = MultiplayerManager.Instance.RollCall.IsSettled;
        return !isPaidByAll && beforeUnheard.TryPeek(out var before) && before.Stack + Bought < now.Stack ? before.With(Bought) : now;
    }

    /// <summary>This client has told the room something on which chips depend. The first word may be that the first hand begins.</summary>
    public void OnSent() => beforeUnheard.Enqueue(latest ?? new(Own.ChipStack, 0));

    /// <summary>More chips come to the stack.</summary>
    public void OnBought(int chips) => Bought += chips;

    /// <summary>The room has heard it, and so do all others.</summary>
    public void OnHeard() => beforeUnheard.TryDequeue(out _);

    /// <summary>The player has told the room to go. Whatever this client makes of the hand from here on, nobody hears of it.</summary>
    public void Leave() => last = Now.With(-Bought);

    /// <summary>The stay is over. What never reached the room has never happened.</summary>
    /// <param name="isLineLost">What hasn't come back was lost.</param>
    public void Take(bool isLineLost)
    {
        if (table.tableData.type != TableType.CashGame) return;
        var chips = isLineLost && beforeUnheard.TryPeek(out var before) ? before.With(Bought) : Now;
        last = chips.With(-Bought);
        beforeUnheard.Clear();
        (Own.ChipStack, Own.AmountInPot, Own.amountStolenInPot) = (chips.Stack, chips.Bet, 0);
        payout.Close();
    }

    /// <param name="Stack">It comes home in any case.</param>
    /// <param name="Bet">It comes home only if the service has ended in the hand.</param>
    /// <param name="Share">What of the stack the pot has still to pay: it goes back if the service has ended before that. None while the hand is open.</param>
    public readonly record struct Chips(int Stack, int Bet, int? Share = null)
    {
        public Chips With(int bought) => this with { Stack = Stack + bought };
    }
}
