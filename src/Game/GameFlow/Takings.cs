namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// What the local player takes home from a cash table if the stay ends now: as much as the table that plays on has for the seat. The door, the closed
/// window, the killed game and the lost line all ask here.
/// </summary>
internal sealed class Takings(Table table, Payout payout)
{
    /// <summary>What there was before each word that this client has sent to the room, and that hasn't come back yet.</summary>
    private readonly Queue<Chips> beforeUnheard = new();

    private Chips latest;
    private bool areTaken;

    /// <summary>All that was sent arrives, as it does when the game is killed.</summary>
    public Chips Now => areTaken ? new(Own.ChipStack, Own.ChipsInPot) : payout.ShareOfLeaver is { } share ? new(Own.ChipStack + share, 0) : AmidHand;

    private Player Own => table[0];

    /// <summary>
    /// What a hand that is being dealt still takes from the seat stays there, and so does a bet that the master client may have approved already. What nobody
    /// can win comes along.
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
    public Chips Note() => latest = Now;

    /// <summary>This client has told the room something on which chips depend.</summary>
    public void OnSent() => beforeUnheard.Enqueue(latest);

    /// <summary>The player has paid for more chips, whatever the room hears of the hand.</summary>
    public void OnBought(int chips)
    {
        latest = latest with { Stack = latest.Stack + chips };
        for (var i = beforeUnheard.Count; i > 0; i--)
        {
            var before = beforeUnheard.Dequeue();
            beforeUnheard.Enqueue(before with { Stack = before.Stack + chips });
        }
    }

    /// <summary>The room has heard it, and so do all others.</summary>
    public void OnHeard() => beforeUnheard.TryDequeue(out _);

    /// <summary>The stay is over. What never reached the room has never happened.</summary>
    /// <param name="isLineLost">What hasn't come back was lost.</param>
    public void Take(bool isLineLost)
    {
        if (areTaken || table.tableData.type != TableType.CashGame) return;
        var chips = isLineLost && beforeUnheard.TryPeek(out var before) ? before : Now;
        (Own.ChipStack, Own.AmountInPot, Own.amountStolenInPot, areTaken) = (chips.Stack, chips.Bet, 0, true);
        payout.Close();
    }

    /// <param name="Stack">It comes home in any case.</param>
    /// <param name="Bet">It comes home only if the service has ended in the hand.</param>
    public readonly record struct Chips(int Stack, int Bet);
}
