namespace Holdem;

/// <summary>
/// What the local player's chips can have become, by what this client has seen itself: what the player had as a hand began, how many chips own moves have put
/// into the pot, and which cards others have played at this table. The master client's word explains nothing.
/// </summary>
internal sealed class Ledger(Table table)
{
    // Dealing alone takes eight seconds.
    private const double ShortestHand = 10;

    /// <summary>A game that stands still for longer loses the line.</summary>
    private const double LongestStandstill = 30;

    /// <summary>By their numbers. A new master client may be at the hand before this client's, and a slow client is behind the others.</summary>
    private readonly Dictionary<int, Page> pages = [];

    /// <summary>When the hand can have begun at the earliest: who stood still hears of several hands at once.</summary>
    private double begunAt = double.NegativeInfinity;

    /// <summary>The master client leads since a moment ago, and may not have come as far as this client.</summary>
    private bool isLeadNew;

    private static double Now => World.Current.Clock.RealTime;

    private Player Own => table[0];

    /// <summary>The number of the hand that is played here.</summary>
    private int ThisHand => table.roundCounter;

    /// <summary>There was time to play the hand. One that nobody can have played costs nobody anything.</summary>
    private bool CanHandBeOver => Now >= begunAt + ShortestHand;

    public void OnLeadChanged() => isLeadNew = true;

    /// <summary>This client's table is the master client's as well: before another hand, when the last one is paid, or before a move.</summary>
    public void OnAgreed() => (isLeadNew, PageOf(ThisHand).IsPaid) = (false, table.getPot().Amount == 0);

    public void OnPaid() => PageOf(ThisHand).IsPaid = true;

    /// <summary>A hand begins here, or this client has come into the middle of one.</summary>
    public void OpenPage()
    {
        var page = PageOf(ThisHand);
        var bet = table.getPot().Amount == 0 ? 0 : Own.AmountInPot;
        (page.Chips, page.MostBet, page.IsPaid) = (Own.ChipStack + bet, bet, false);
        page.Cards.Clear();
        begunAt = Math.Max(begunAt + ShortestHand, Now - LongestStandstill);
        pages.Remove(ThisHand - 2);
    }

    /// <summary>Somebody plays a card at this table, or one that lies there goes off: the player sees it.</summary>
    public void NoteCard(ActionCard card)
    {
        if (card.LocalSeatIndex != Own.localSeatIndex) PageOf(ThisHand).Cards.Add(card);
    }

    /// <summary>Whether the player has seen who laid this card down. A new table brings another one of the same kind in its place.</summary>
    public bool HasSeen(ActionCard card) => PageOf(ThisHand).Cards.Any(seen => seen.Type == card.Type && seen.LocalSeatIndex == card.LocalSeatIndex);

    /// <summary>The local player makes a move, for what it costs now.</summary>
    public void NoteOwnMove(PlayerActionCommand move) => NoteBet(BetAfter(move));

    /// <summary>Whether a move that the local player has made once costs no more now than it did then.</summary>
    public bool Covers(PlayerActionCommand move) => BetAfter(move) <= PageOf(ThisHand).MostBet;

    /// <summary>Whether all that the player has less at the master client's table than here can be explained.</summary>
    public bool Explains(TableRecord next)
    {
        var then = Holding.Of(Own.ActorId, next);
        NotePot();
        // Who has nothing can't lose it: whoever is back at a tournament learns from the others how it stands.
        if (Own.ChipStack + Own.AmountInPot == 0) return true;
        // Who has just sat down has what he or she has brought.
        if (PageOf(ThisHand).Chips is not { } start) return then.Stack == Own.ChipStack;
        // Only a new master client may not have come as far as this client.
        if (next.HandsPlayed < ThisHand && !isLeadNew) return false;
        return HasNoLess(then) || (next.HandsPlayed > ThisHand ? CanNextHandLeave(next, then, start) : CanHandLeave(next, then, start));
    }

    private bool HasNoLess(Holding then) => then.Stack >= Own.ChipStack && (then.Bet ?? Own.AmountInPot) == Own.AmountInPot;

    /// <summary>Whether the hand that a table is at can have left the player so much. One that is paid here can't be lost any more, whoever leads now.</summary>
    private bool CanHandLeave(TableRecord next, Holding then, int start)
    {
        var page = PageOf(next.HandsPlayed);
        if (page.IsPaid) return then.Stack >= Own.ChipStack && then.Bet <= page.MostBet;
        if (then.Bet is null && !CanHandBeOver) return then.Stack >= start;
        return LeastAfter(page, page.Chips ?? start, next).Allows(then);
    }

    /// <summary>Whether that can be left where this client has missed the end of its hand, and the next one may already have cost ante and blind as well.</summary>
    private bool CanNextHandLeave(TableRecord next, Holding then, int start)
    {
        if (!CanHandBeOver) return then.Stack + (then.Bet ?? 0L) >= start;
        var page = PageOf(ThisHand);
        var chips = page.IsPaid ? Own.ChipStack : LeastAfter(page, start, next).Stack;
        return new Least(chips, table.EntryFeeAt(next.BigBlind.Amount)).Allows(then);
    }

    /// <summary>Notes what lies in the pot by now, and what a trap can have put there: a persuader makes the player fold, and in a tournament a missed turn.</summary>
    private void NotePot()
    {
        NoteBet(Own.AmountInPot);
        var canBeFolded = table.CatchesWhoSitsOut || PageOf(ThisHand).Cards.Any(static card => card is Persuader);
        if (canBeFolded && Own.IsInHand) NoteBet(BetAfter(CommandCode.Fold));
    }

    private void NoteBet(int chips) => PageOf(ThisHand).MostBet = Math.Max(PageOf(ThisHand).MostBet, chips);

    /// <summary>The least that a hand can leave a player who had so many chips.</summary>
    private Least LeastAfter(Page page, long chips, TableRecord next)
    {
        var bet = Math.Max(page.MostBet, table.EntryFeeAt(next.BigBlind.Amount));
        return new(chips - page.Cards.Sum(card => (long)card.MostToTake(bet)), bet);
    }

    /// <summary>What the local player has in the pot after a move.</summary>
    private int BetAfter(PlayerActionCommand move) => Own.AmountInPot + Own.CostOf(move);

    private Page PageOf(int hand)
    {
        if (!pages.TryGetValue(hand, out var page)) pages[hand] = page = new();
        return page;
    }

    /// <summary>What the player has at a table.</summary>
    /// <param name="Stack">What there is to bet with.</param>
    /// <param name="Bet">What lies in the pot; nothing once that is paid.</param>
    private readonly record struct Holding(int Stack, int? Bet)
    {
        public static Holding Of(int actorId, TableRecord table)
        {
            var player = Array.Find(table.Players, player => player.ActorId == actorId)!;
            return new(player.ChipStack, table.AmountInPot > 0 ? player.AmountInPot : null);
        }
    }

    /// <summary>The least that the player can have.</summary>
    /// <param name="Chips">All chips, with those that lie in the pot.</param>
    /// <param name="Bet">The most of them that can lie there, and be lost.</param>
    private readonly record struct Least(long Chips, long Bet)
    {
        public long Stack => Chips - Bet;

        public bool Allows(Holding then) => then.Stack >= Stack && (then.Bet is not { } bet || (bet <= Bet && (long)then.Stack + bet >= Chips));
    }

    private sealed class Page
    {
        /// <summary>What the player had as the hand began; nothing where this client has not come to it.</summary>
        public int? Chips { get; set; }

        /// <summary>The most that own moves can have put into the pot.</summary>
        public int MostBet { get; set; }

        /// <summary>The cards that others have played here.</summary>
        public HashSet<ActionCard> Cards { get; } = [];

        /// <summary>The pot is with the winners.</summary>
        public bool IsPaid { get; set; }
    }
}
