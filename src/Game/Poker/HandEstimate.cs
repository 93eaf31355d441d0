namespace Holdem;

/// <summary>Estimates a bot's chance to win by playing its hand against random ones many times. It allocates no memory.</summary>
internal static class HandEstimate
{
    public const int Trials = 100;

    private const int WeakRankSum = 10;
    private const int Flop = 3;

    private static readonly SeededRandom Random = new(0);
    private static readonly (int Rank, CardSet Card)[] AllCards = [.. new Deck().Cards.Select(static card => (card.GetRank(), CardSet.Of(card)))];
    private static readonly (int Rank, CardSet Card)[] Deck = new (int, CardSet)[AllCards.Length];

    /// <param name="board">The community cards, open and hidden. Only open ones that are not burnt count. The others are just removed from the deck.</param>
    /// <param name="seed">The seed of the first trial; each further trial uses the next number.</param>
    public static float Of(Hand holeCards, Hand board, int opponents, int seed)
    {
        var open = default(CardSet);
        var own = default(CardSet);
        var unburnt = default(CardSet);
        var known = default(CardSet);
        for (var i = 0; i < board.TotalActualCardsInHand; i++)
        {
            var card = CardSet.Of(board.getCard(i));
            known += card;
            if (i < board.CountInUse && !board.getCard(i).isBurnt) open += card;
        }

        for (var i = 0; i < holeCards.CountInUse; i++)
        {
            var card = CardSet.Of(holeCards.getCard(i));
            own += card;
            if (!holeCards.getCard(i).isBurnt) unburnt += card;
        }

        // If action cards have burnt so many community cards that fewer than three are left, add random ones until there are three.
        var missing = Math.Min(Flop, board.CountInUse) - open.Count;
        var cardsLeft = FillDeck(known + own);
        var score = 0f;
        for (var trial = 0; trial < Trials; trial++)
        {
            Random.Restart(unchecked(seed + trial));
            var (shared, left) = (open, cardsLeft);
            for (var i = 0; i < missing; i++) shared += Deal(ref left).Card;
            var bot = new Strengths(HandStrength.Of(shared + own), HandStrength.Of(shared + unburnt), HandStrength.Of(shared));
            score += Play(bot, shared, opponents, left);
        }

        return score / Trials;
    }

    /// <summary>Whether the hole cards are low and no pair.</summary>
    public static bool IsWeakStart(int rank1, int rank2) => rank1 != rank2 && rank1 + rank2 <= WeakRankSum;

    private static int FillDeck(CardSet known)
    {
        var count = 0;
        foreach (var card in AllCards)
        {
            if (!known.Contains(card.Card)) Deck[count++] = card;
        }

        return count;
    }

    /// <summary>
    /// Plays one random deal, and returns the bot's share of the pot, from 0 to 1. This is a rough estimate: each player's hand is only compared with the
    /// previous player's, and before the flop all hands count as equal.
    /// </summary>
    private static float Play(Strengths bot, CardSet open, int opponents, int cardsLeft)
    {
        var ties = 1;
        var best = 0u;
        var isBotBest = false;
        var previous = 0u;
        var isPreviousIn = false;
        for (var seat = 0; seat <= opponents; seat++)
        {
            var isBot = seat == opponents;
            var (strength, isIn) = isBot ? (bot.All, true) : Opponent(open, ref cardsLeft);
            if (isPreviousIn && isIn)
            {
                if (previous > 0 && strength > previous) (best, isBotBest, ties) = (strength, isBot, 1);
                else if (strength == previous) ties++;
            }

            (previous, isPreviousIn) = (strength, isIn);
        }

        // Before the flop (`best` is 0), each hand can win a share of the pot. After it, the bot usually must beat the previous player's hand to win. If all
        // hands are equal, as with a royal flush on the table, the bot gets nothing.
        var isShared = isBotBest || best == 0 || best == bot.Board;
        return best == bot.Unburnt && isShared ? 1f / ties : 0f;
    }

    private static (uint Strength, bool IsIn) Opponent(CardSet open, ref int cardsLeft)
    {
        var first = Deal(ref cardsLeft);
        var second = Deal(ref cardsLeft);
        return (HandStrength.Of(open + first.Card + second.Card), !IsWeakStart(first.Rank, second.Rank));
    }

    private static (int Rank, CardSet Card) Deal(ref int cardsLeft)
    {
        var index = Random.Next(cardsLeft--);
        (Deck[index], Deck[cardsLeft]) = (Deck[cardsLeft], Deck[index]);
        return Deck[cardsLeft];
    }

    /// <summary>The strengths of the bot's hand with and without hole cards that an action card has burnt, and of the community cards alone.</summary>
    private readonly record struct Strengths(uint All, uint Unburnt, uint Board);
}
