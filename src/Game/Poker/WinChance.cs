namespace Holdem;

/// <summary>
/// Works out a player's chance to win from the cards that he or she knows: the own hole cards, the open cards, and those that an action card has shown. The
/// effects of future action cards are not included.
/// </summary>
public static class WinChance
{
    private const int Deals = 2000;
    private const int CardsOnBoard = 5;
    private const int HoleCards = 2;

    private static readonly SeededRandom Random = new(0);

    /// <summary>Returns the local player's chance to win the hand, from 0 to 1.</summary>
    public static float OfLocalPlayer(Table table)
    {
        var others = table.Skip(1).ToLookup(static player => player.IsInHand, static player => player.GetHoleCards());
        return Of(table[0].GetHoleCards(), table.getCommunityCards(), [.. others[true]], [.. others[false]]);
    }

    /// <param name="own">The player's hole cards.</param>
    /// <param name="board">The community cards. A hidden card only counts if the local player has looked under it.</param>
    /// <param name="opponents">The hole cards of the opponents in the hand. Cards that the player hasn't seen are ignored.</param>
    /// <param name="folded">The hole cards of players who are out of the hand.</param>
    /// <returns>The chance from 0 to 1; a split pot counts as the player's part of it. The same cards always give the same result.</returns>
    public static float Of(Hand own, Hand board, Hand[] opponents, params ReadOnlySpan<Hand> folded)
    {
        var known = default(CardSet);
        var (mine, _) = Take(own, own.CountInUse);
        var (open, cardsOnBoard) = Take(board, board.CountInUse);
        var others = Array.ConvertAll(opponents, hand => Take(hand, 0));
        foreach (var hand in folded) Take(hand, 0);
        var deck = new Deck().Cards.Select(CardSet.Of).Where(card => !known.Contains(card)).ToArray();
        var left = 0;
        var won = 0f;
        Random.Restart(0);
        for (var deal = 0; deal < Deals; deal++)
        {
            left = deck.Length;
            var table = Fill(open, CardsOnBoard - cardsOnBoard);
            var strength = HandStrength.Of(table + mine);
            var winners = 1;
            for (var i = 0; i < others.Length && winners > 0; i++)
            {
                var other = HandStrength.Of(Fill(table + others[i].Cards, HoleCards - others[i].Seen));
                if (other > strength) winners = 0;
                else if (other == strength) winners++;
            }

            if (winners > 0) won += 1f / winners;
        }

        return won / Deals;

        // Returns the known cards that are not burnt, and the number of all known cards.
        (CardSet Cards, int Seen) Take(Hand hand, int openCards)
        {
            var (cards, seen) = (default(CardSet), 0);
            for (var i = 0; i < hand.TotalActualCardsInHand; i++)
            {
                var card = hand.getCard(i);
                if (i >= openCards && card is { IsFaceUp: false, isBurnt: false, view: not { isBeingPeeked: true } }) continue;
                seen++;
                known += CardSet.Of(card);
                if (!card.isBurnt) cards += CardSet.Of(card);
            }

            return (cards, seen);
        }

        CardSet Fill(CardSet cards, int count)
        {
            for (; count > 0; count--)
            {
                var index = Random.Next(left--);
                (deck[index], deck[left]) = (deck[left], deck[index]);
                cards += deck[left];
            }

            return cards;
        }
    }
}
