namespace Holdem;

/// <summary>
/// Finds the best five cards of a hand, and their value as a list of numbers: the category, then the ranks that decide within it. The methods
/// for single categories need a hand ordered by rank, and return a hand without a value if it doesn't contain that category.
/// </summary>
/// <remarks>If only the strength is needed, <see cref="HandStrength"/> gives the same order many times faster.</remarks>
public static class HandCombination
{
    public const int HIGH_CARD = 1;
    public const int PAIR = 2;
    public const int TWO_PAIRS = 3;
    public const int THREES = 4;
    public const int STRAIGHT = 5;
    public const int FLUSH = 6;
    public const int FULL_HOUSE = 7;
    public const int QUAD = 8;
    public const int STRAIGHT_FLUSH = 9;
    public const int ROYAL_FLUSH = 10;

    private const int HandSize = 5;

    private static readonly Func<Hand, Hand>[] BuildsFromTheTop =
    [
        getStraightFlush, getFourOfAKind, getFullHouse, getFlush, getStraight, getThreeOfAKind, getTwoPair, getOnePair, getHighCard,
    ];

    /// <summary>Returns the best hand. Closed community cards don't count. If fewer than five cards are left, empties the given hand and returns it.</summary>
    public static Hand getBestHand(Hand hand)
    {
        var best = getBestHandEfficiently(hand);
        return isRoyalFlush(best) ? getRoyalFlush(best) : best;
    }

    /// <summary>Returns the best hand. Doesn't distinguish a royal flush from other straight flushes.</summary>
    public static Hand getBestHandEfficiently(Hand hand)
    {
        if (hand.CountInUse < HandSize)
        {
            hand.Clear();
            return hand;
        }

        return getBeginning(hand);
    }

    /// <summary>Returns the best combination of cards even if there are fewer than five of them.</summary>
    public static Hand getBeginning(Hand hand)
    {
        var ordered = new Hand() + hand;
        ordered.sortByRank();
        return BuildsFromTheTop.Select(build => build(ordered)).FirstOrDefault(static best => best.IsAPokerHand(), ordered);
    }

    public static bool isRoyalFlush(Hand hand) => getStraightFlush(hand).getValue() is [_, (int)Rank.ACE];

    public static bool isStraightFlush(Hand hand) => getStraightFlush(hand).IsAPokerHand();

    public static bool isFourOfAKind(Hand hand) => getFourOfAKind(hand).IsAPokerHand();

    public static bool isFullHouse(Hand hand) => getFullHouse(hand).IsAPokerHand();

    public static bool isFlush(Hand hand) => getFlush(hand).IsAPokerHand();

    public static bool isStraight(Hand hand) => getStraight(hand).IsAPokerHand();

    public static bool isThreeOfAKind(Hand hand) => getThreeOfAKind(hand).IsAPokerHand();

    public static bool isTwoPair(Hand hand) => getTwoPair(hand).IsAPokerHand();

    public static bool isOnePair(Hand hand) => getOnePair(hand).IsAPokerHand();

    public static Hand getRoyalFlush(Hand hand)
    {
        var royal = getStraightFlush(hand);
        royal.getValue().Clear();
        royal.setValue(ROYAL_FLUSH);
        return royal;
    }

    public static Hand getStraightFlush(Hand hand)
    {
        var best = new Hand();
        for (var suit = Suit.DIAMONDS; suit <= Suit.SPADES; suit++)
        {
            var run = Run(OfSuit(hand, suit), STRAIGHT_FLUSH);
            if (run.IsAPokerHand() && (!best.IsAPokerHand() || run > best)) best = run;
        }

        return best;
    }

    public static Hand getFourOfAKind(Hand hand) => Groups(hand, QUAD, 4);

    public static Hand getFullHouse(Hand hand) => Groups(hand, FULL_HOUSE, 3, 2);

    public static Hand getFlush(Hand hand)
    {
        var flush = new Hand();
        for (var suit = Suit.DIAMONDS; suit <= Suit.SPADES; suit++)
        {
            var cards = OfSuit(hand, suit);
            if (cards.CountInUse < HandSize) continue;
            flush.setValue(FLUSH);
            for (var i = 0; i < HandSize; i++) AddWithRank(flush, cards.getCard(i));
            break;
        }

        return flush;
    }

    public static Hand getStraight(Hand hand) => Run(hand, STRAIGHT);

    public static Hand getThreeOfAKind(Hand hand) => Groups(hand, THREES, 3);

    public static Hand getTwoPair(Hand hand) => Groups(hand, TWO_PAIRS, 2, 2);

    public static Hand getOnePair(Hand hand) => Groups(hand, PAIR, 2);

    public static Hand getHighCard(Hand hand) => Groups(hand, HIGH_CARD, 1);

    /// <summary>Fills up a combination, such as a pair, to five cards with the hand's highest other cards (the kickers).</summary>
    public static Hand getKickers(Hand hand, Hand specialCards)
    {
        if (specialCards.CountInUse == 0) return specialCards;
        var others = new Hand() + hand;
        others.Remove(specialCards);
        for (var i = 0; i < others.CountInUse && specialCards.CountInUse < HandSize; i++) AddWithRank(specialCards, others.getCard(i));
        return specialCards;
    }

    /// <summary>Finds a group of cards of equal rank for each given size, such as three and two cards for a full house, and adds kickers.</summary>
    private static Hand Groups(Hand hand, int category, params ReadOnlySpan<int> sizes)
    {
        var made = new Hand();
        made.setValue(category);
        foreach (var size in sizes)
        {
            var start = FindGroup(hand, size, made.getValue());
            if (start < 0) return new Hand();
            made.setValue(hand.getCard(start).GetRank());
            for (var i = start; i < start + size; i++) made.Add(hand.getCard(i));
        }

        return getKickers(hand, made);
    }

    private static int FindGroup(Hand hand, int size, List<int> value)
    {
        for (var start = 0; start + size <= hand.CountInUse; start++)
        {
            var rank = hand.getCard(start).GetRank();
            if (rank == hand.getCard(start + size - 1).GetRank() && value.IndexOf(rank, 1) < 0) return start;
        }

        return -1;
    }

    /// <summary>Finds the highest straight: five cards whose ranks fall by one each. The ace also counts as a card below the two.</summary>
    private static Hand Run(Hand hand, int category)
    {
        var run = new Hand();
        var previous = 0;
        for (var i = 0; i <= hand.CountInUse; i++)
        {
            var isLowAce = i == hand.CountInUse;
            if (isLowAce && (i == 0 || hand.getCard(0).GetRank() != (int)Rank.ACE)) break;
            var card = isLowAce ? new Card(hand.getCard(0)) : hand.getCard(i);
            var rank = isLowAce ? 1 : card.GetRank();
            if (rank == previous) continue;
            if (rank != previous - 1) run.Clear();
            run.Add(card);
            previous = rank;
            if (run.CountInUse < HandSize) continue;
            run.setValue(category);
            run.setValue(run.getCard(0).GetRank());
            return run;
        }

        return new Hand();
    }

    private static Hand OfSuit(Hand hand, Suit suit)
    {
        var cards = new Hand();
        for (var i = 0; i < hand.CountInUse; i++)
        {
            if (hand.getCard(i).GetSuit() == (int)suit) cards.Add(hand.getCard(i));
        }

        return cards;
    }

    private static void AddWithRank(Hand hand, Card card)
    {
        hand.Add(card);
        hand.setValue(card.GetRank());
    }
}
