namespace Holdem;

/// <summary>
/// What the local player's chips can have become, by what this client knows itself: what the player had as a hand began, how many chips own moves have put
/// into the pot, and how many cards others have played. No master client's table has a say in it. It hears all that comes in before anything is dropped or
/// has to wait: whoever is slow, or waits for a whole new table, can explain as much as the others.
/// </summary>
internal sealed class Ledger(Table table)
{
    // Dealing alone takes eight seconds.
    private const double ShortestHand = 10;

    /// <summary>A game that stands still for longer loses the line.</summary>
    private const double LongestStandstill = 30;

    /// <summary>By their numbers. A new master client may be at the hand before this client's, and a slow client is behind the others.</summary>
    private readonly Dictionary<int, Page> pages = [];

    /// <summary>The hand that the master client has begun last.</summary>
    private int latestHand;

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

    /// <summary>The pot is with the winner, and the hand can't be lost any more, unless somebody else leads now who hasn't come so far.</summary>
    private bool IsHandPaid => PageOf(ThisHand).IsPaid && !isLeadNew;

    public void OnLeadChanged() => isLeadNew = true;

    /// <summary>This client's table is the master client's as well: before another hand, or before a move.</summary>
    public void OnAgreed() => isLeadNew = PageOf(ThisHand).IsPaid = false;

    public void OnPaid() => PageOf(ThisHand).IsPaid = true;

    /// <summary>A hand begins here, or this client has come into the middle of one.</summary>
    public void OpenPage()
    {
        var page = PageOf(ThisHand);
        var bet = table.getPot().Amount == 0 ? 0 : Own.AmountInPot;
        (page.Chips, page.MostBet, page.IsPaid) = (Own.ChipStack + bet, bet, false);
        begunAt = Math.Max(begunAt + ShortestHand, Now - LongestStandstill);
        latestHand = Math.Max(latestHand, ThisHand);
        pages.Remove(ThisHand - 2);
    }

    /// <summary>The master client begins another hand, in which nobody has played a card.</summary>
    /// <param name="table">The table that it begins with.</param>
    public void HearHand(byte[] table)
    {
        latestHand = Table.HandsBefore(table) + 1;
        var page = PageOf(latestHand);
        (page.CardsOfOthers, page.IsFolding) = (0, false);
    }

    /// <summary>Somebody has made a move that counts, or the local player one that may.</summary>
    public void HearMove(int actorId, PlayerActionCommand move)
    {
        var page = PageOf(latestHand);
        if (actorId != Own.ActorId) page.CardsOfOthers += move.Code is CommandCode.PlayActionCard or CommandCode.PlayAbility ? 1 : 0;
        else page.IsFolding |= Own.CanBeTrapped(move);
    }

    /// <summary>The local player makes a move, for what it costs now.</summary>
    public void NoteOwnMove(PlayerActionCommand move)
    {
        HearMove(Own.ActorId, move);
        var page = PageOf(ThisHand);
        page.MostBet = Math.Max(page.MostBet, BetAfter(move));
    }

    /// <summary>Whether a move that the local player has made once costs no more now than it did then.</summary>
    public bool Covers(PlayerActionCommand move) => BetAfter(move) <= PageOf(ThisHand).MostBet;

    /// <summary>Whether all that the player has less at the master client's table than here can be explained.</summary>
    public bool Explains(TableRecord next)
    {
        var then = Holding.Of(Own.ActorId, next);
        // Who has nothing can't lose it: whoever is back at a tournament learns from the others how it stands.
        if (Own.ChipStack + Own.AmountInPot == 0) return true;
        // Who has just sat down has what he or she has brought.
        if (PageOf(ThisHand).Chips is not { } start) return then.Stack == Own.ChipStack;
        return next.HandsPlayed > ThisHand ? ExplainsNextHand(next, then, start)
            : isLeadNew ? ExplainsNewLead(next, then, start)
            : next.HandsPlayed == ThisHand && ExplainsThisHand(next, then, start);
    }

    /// <summary>The hand goes on, or its pot is paid. Once it is paid here as well, nothing can be lost in it any more.</summary>
    private bool ExplainsThisHand(TableRecord next, Holding then, int start) => HasNoLess(then) || (!IsHandPaid && CanHandLeave(next, then, start));

    /// <summary>A new master client may not have come as far as this client: to an earlier hand, or to a pot that is still open there.</summary>
    private bool ExplainsNewLead(TableRecord next, Holding then, int start) => HasNoLess(then) || CanHandLeave(next, then, start);

    /// <summary>This client has missed the end of its hand, and the next one may already have cost something as well.</summary>
    private bool ExplainsNextHand(TableRecord next, Holding then, int start)
    {
        if (HasNoLess(then)) return true;
        if (!CanHandBeOver) return then.Stack + (then.Bet ?? 0L) >= start;
        var chips = IsHandPaid ? Own.ChipStack : LeastAfter(PageOf(ThisHand), start, next).Stack;
        return LeastAfter(PageOf(next.HandsPlayed), chips, next).Allows(then);
    }

    private bool HasNoLess(Holding then) => then.Stack >= Own.ChipStack && (then.Bet ?? Own.AmountInPot) == Own.AmountInPot;

    /// <summary>Whether the hand that a table is at can have left the player so much.</summary>
    private bool CanHandLeave(TableRecord next, Holding then, int start)
    {
        if (then.Bet is null && !CanHandBeOver) return then.Stack >= start;
        var page = PageOf(next.HandsPlayed);
        return LeastAfter(page, page.Chips ?? start, next).Allows(then);
    }

    /// <summary>The least that a hand can leave a player who had so many chips.</summary>
    private Least LeastAfter(Page page, long chips, TableRecord next)
    {
        // Nobody plays more cards than a hand holds, however many the master client tells of.
        var cards = Math.Min(page.CardsOfOthers, (next.Players.Length - 1) * GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND);
        // A bear trap makes a call of a fold.
        var trapped = page.IsFolding && cards > 0
            ? Math.Max(next.Players.Max(static player => player.AmountInPot), table.Max(static player => player.AmountInPot))
            : 0;
        var bet = Math.Max(Math.Max(page.MostBet, table.EntryFeeAt(next.BigBlind.Amount)), trapped);
        return new(chips - ((long)cards * DearestCard(bet)), bet);
    }

    /// <summary>The most that a card takes from a player who has put in so much.</summary>
    public static int DearestCard(int bet) => Enumerable.Range(0, (int)CardType.MAX).Max(kind => ActionCard.CreateCard((CardType)kind)!.MostToTake(bet));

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

        /// <summary>Action cards and abilities.</summary>
        public int CardsOfOthers { get; set; }

        /// <summary>The player wants to fold.</summary>
        public bool IsFolding { get; set; }

        /// <summary>The pot is with the winners.</summary>
        public bool IsPaid { get; set; }
    }
}
