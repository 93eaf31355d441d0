namespace Holdem;

/// <summary>
/// How likely a player is to win, as far as he or she can know: the own cards and the open ones, against all that may still come. Action cards
/// may always turn it round.
/// </summary>
public static class WinChance
{
    private const int Deals = 2000;
    private const int CardsOnBoard = 5;

    private static readonly SeededRandom Random = new(0);

    /// <param name="own">The player's cards.</param>
    /// <param name="board">The table's, of which only the open ones are known.</param>
    /// <param name="opponents">How many others are still in the hand.</param>
    /// <returns>Part of all deals; a shared pot counts as the player's part of it. The same cards always give the same.</returns>
    public static float Of(Hand own, Hand board, int opponents)
    {
        var (mine, open, known) = (default(CardSet), default(CardSet), default(CardSet));
        Take(own, ref mine);
        Take(board, ref open);
        var deck = new Deck().Cards.Select(CardSet.Of).Where(card => !known.Contains(card)).ToArray();
        var left = 0;
        var won = 0f;
        Random.Restart(0);
        for (var deal = 0; deal < Deals; deal++)
        {
            left = deck.Length;
            var table = open;
            for (var i = board.CountInUse; i < CardsOnBoard; i++) table += Draw();
            var strength = HandStrength.Of(table + mine);
            var winners = 1;
            for (var i = 0; i < opponents && winners > 0; i++)
            {
                var other = HandStrength.Of(table + Draw() + Draw());
                if (other > strength) winners = 0;
                else if (other == strength) winners++;
            }

            if (winners > 0) won += 1f / winners;
        }

        return won / Deals;

        // What is burnt lies there for all to see, but makes no hand.
        void Take(Hand hand, ref CardSet cards)
        {
            for (var i = 0; i < hand.CountInUse; i++)
            {
                var card = CardSet.Of(hand.getCard(i));
                known += card;
                if (!hand.getCard(i).isBurnt) cards += card;
            }
        }

        CardSet Draw()
        {
            var index = Random.Next(left--);
            (deck[index], deck[left]) = (deck[left], deck[index]);
            return deck[left];
        }
    }
}
