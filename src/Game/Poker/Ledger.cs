namespace Holdem;

/// <summary>
/// Checks whether the local player's chips in the master client's table are possible. Only trusts what this client has seen itself: the player's chips at the
/// start of a hand, the bets by his or her own moves, and the action cards that others have played.
/// </summary>
internal sealed class Ledger(Table table)
{
    // The least seconds for a hand: dealing alone takes eight.
    private const double ShortestHand = 10;

    /// <summary>The most seconds for which a game can freeze without losing its connection.</summary>
    private const double LongestStandstill = 30;

    /// <summary>
    /// The local player's chips in the current and the previous hand, by the hand's number. A new master client may still be playing the previous hand.
    /// </summary>
    private readonly Dictionary<int, Page> pages = [];

    /// <summary>The earliest time at which any client can have begun this hand. The earliest end is <see cref="ShortestHand"/> seconds later.</summary>
    private double begunAt = double.NegativeInfinity;

    /// <summary>Whether the master client is new, and may be at an earlier hand than this client.</summary>
    private bool isLeadNew;

    private static double Now => World.Current.Clock.RealTime;

    private Player Own => table[0];

    /// <summary>The number of the hand that this client plays.</summary>
    private int ThisHand => table.roundCounter;

    /// <summary>Whether enough time has passed for the master client to have finished this hand.</summary>
    private bool CanHandBeOver => Now >= begunAt + ShortestHand;

    public void OnLeadChanged() => isLeadNew = true;

    /// <summary>Notes that this client's table equals the master client's.</summary>
    public void OnAgreed() => (isLeadNew, PageOf(ThisHand).IsPaid) = (false, table.getPot().Amount == 0);

    public void OnPaid() => PageOf(ThisHand).IsPaid = true;

    /// <summary>Begins to note the local player's chips in this hand.</summary>
    public void OpenPage()
    {
        var page = PageOf(ThisHand);
        var bet = table.getPot().Amount == 0 ? 0 : Own.AmountInPot;
        (page.Chips, page.MostBet, page.IsPaid) = (Own.ChipStack + bet, bet, false);
        page.Cards.Clear();
        begunAt = Math.Max(begunAt + ShortestHand, Now - LongestStandstill);
        pages.Remove(ThisHand - 2);
    }

    /// <summary>Notes an opponent's action card that this client has seen: it can explain why the local player has lost chips.</summary>
    public void NoteCard(ActionCard card)
    {
        if (card.LocalSeatIndex != Own.localSeatIndex) PageOf(ThisHand).Cards.Add(card);
    }

    /// <summary>Whether this client has seen the card being deployed. Compares kind and seat, as a restored table has new card objects.</summary>
    public bool HasSeen(ActionCard card) => PageOf(ThisHand).Cards.Any(seen => seen.Type == card.Type && seen.LocalSeatIndex == card.LocalSeatIndex);

    /// <summary>Notes how much a move of the local player costs.</summary>
    public void NoteOwnMove(PlayerActionCommand move) => NoteBet(BetAfter(move));

    /// <summary>Whether replaying the local player's move costs no more now than when he or she made it.</summary>
    public bool Covers(PlayerActionCommand move) => BetAfter(move) <= PageOf(ThisHand).MostBet;

    /// <summary>Whether bets and action cards explain why the local player has fewer chips in the master client's table than here.</summary>
    public bool Explains(TableRecord next)
    {
        var then = Holding.Of(Own.ActorId, next);
        NotePot();
        // After a reconnect, the player has 0 chips at the local table. The real stack comes with the master client's table state: accept any stack.
        if (Own.ChipStack + Own.AmountInPot == 0) return true;
        // Before the player's first hand (`Chips` is null), no bet or card can have changed the stack.
        if (PageOf(ThisHand).Chips is not { } start) return then.Stack == Own.ChipStack;
        // Only a new master client may still be at an earlier hand than this client.
        if (next.HandsPlayed < ThisHand && !isLeadNew) return false;
        return HasNoLess(then) || (next.HandsPlayed > ThisHand ? CanNextHandLeave(next, then, start) : CanHandLeave(next, then, start));
    }

    private bool HasNoLess(Holding then) => then.Stack >= Own.ChipStack && (then.Bet ?? Own.AmountInPot) == Own.AmountInPot;

    /// <summary>
    /// Whether a hand's bets and action cards can have reduced the player's chips to <paramref name="then"/>, the chips in the master client's table.
    /// </summary>
    private bool CanHandLeave(TableRecord next, Holding then, int start)
    {
        var page = PageOf(next.HandsPlayed);
        // After the payout, the hand costs the player nothing more. So refuse a table state with a smaller stack than on this client.
        if (page.IsPaid) return then.Stack >= Own.ChipStack && then.Bet <= page.MostBet;
        if (then.Bet is null && !CanHandBeOver) return then.Stack >= start;
        return LeastAfter(page, page.Chips ?? start, next).Allows(then);
    }

    /// <summary>
    /// Whether this hand and the next ante and blind can have reduced the player's chips to <paramref name="then"/>, the chips in the master client's table.
    /// </summary>
    private bool CanNextHandLeave(TableRecord next, Holding then, int start)
    {
        if (!CanHandBeOver) return then.Stack + (then.Bet ?? 0L) >= start;
        var page = PageOf(ThisHand);
        var chips = page.IsPaid ? Own.ChipStack : LeastAfter(page, start, next).Stack;
        return new Least(chips, table.EntryFeeAt(next.BigBlind.Amount)).Allows(then);
    }

    /// <summary>Notes the highest bet that the player can have made, including a call that an opponent's bear trap card may have forced.</summary>
    private void NotePot()
    {
        NoteBet(Own.AmountInPot);
        var canBeFolded = table.CatchesWhoSitsOut || PageOf(ThisHand).Cards.Any(static card => card is Persuader);
        if (canBeFolded && Own.IsInHand) NoteBet(BetAfter(CommandCode.Fold));
    }

    private void NoteBet(int chips) => PageOf(ThisHand).MostBet = Math.Max(PageOf(ThisHand).MostBet, chips);

    /// <summary>Returns the least chips that a player can have after a hand.</summary>
    private Least LeastAfter(Page page, long chips, TableRecord next)
    {
        var bet = Math.Max(page.MostBet, table.EntryFeeAt(next.BigBlind.Amount));
        return new(chips - page.Cards.Sum(card => (long)card.MostToTake(bet)), bet);
    }

    /// <summary>Returns the local player's chips in the pot after a move.</summary>
    private int BetAfter(PlayerActionCommand move) => Own.AmountInPot + Own.CostOf(move);

    private Page PageOf(int hand)
    {
        if (!pages.TryGetValue(hand, out var page)) pages[hand] = page = new();
        return page;
    }

    /// <summary>The player's chips in a table state.</summary>
    /// <param name="Stack">The player's stack.</param>
    /// <param name="Bet">The player's chips in the pot; null after the pot was paid.</param>
    private readonly record struct Holding(int Stack, int? Bet)
    {
        public static Holding Of(int actorId, TableRecord table)
        {
            var player = Array.Find(table.Players, player => player.ActorId == actorId)!;
            return new(player.ChipStack, table.AmountInPot > 0 ? player.AmountInPot : null);
        }
    }

    /// <summary>The fewest chips that the player can have after the bets and action cards that this client knows of.</summary>
    /// <param name="Chips">The lowest possible sum of the player's stack and bet.</param>
    /// <param name="Bet">The highest possible bet. <paramref name="Chips"/> minus this bet is the smallest possible stack.</param>
    private readonly record struct Least(long Chips, long Bet)
    {
        public long Stack => Chips - Bet;

        public bool Allows(Holding then) => then.Stack >= Stack && (then.Bet is not { } bet || (bet <= Bet && (long)then.Stack + bet >= Chips));
    }

    private sealed class Page
    {
        /// <summary>The player's chips at the start of the hand; null if this client has not reached that hand.</summary>
        public int? Chips { get; set; }

        /// <summary>The most chips that the player can have bet, as far as this client knows.</summary>
        public int MostBet { get; set; }

        /// <summary>The action cards that opponents have played in this hand.</summary>
        public HashSet<ActionCard> Cards { get; } = [];

        /// <summary>Whether the pot was paid.</summary>
        public bool IsPaid { get; set; }
    }
}
