namespace Faceoff.GameCore.Test;

/// <summary>Arranges the decks of a scripted hand, so that each seat is dealt the cards that the script names for it.</summary>
public static class TestHarness
{
    private const int HoleCards = 2;

    /// <summary>
    /// Returns the playing cards in the order in which they are dealt: the seats' hole cards, the community cards, and the rest in random order.
    /// </summary>
    /// <param name="seats">The players, the local player first.</param>
    /// <param name="dealerPosition">The dealer's seat. The first card goes to the next seat.</param>
    /// <param name="board">The community cards to deal first. Random ones follow.</param>
    public static string[] GetNextTestPlayingCardDeck(PlayerData[] seats, int dealerPosition, string[] board)
    {
        HxDebug.Assert(seats.All(static seat => seat.playingCards.Length == HoleCards), "Either all seats name their two cards or none does");
        var others = Enum.GetValues<Rank>().SelectMany(static rank => Enum.GetValues<Suit>().Select(suit => new PlayingCardInfo(rank, suit).ToShortString())).ToArray();
        World.Current.Random.Shuffle(others);
        return [.. Enumerable.Range(0, HoleCards)
            .SelectMany(pass => seats.Rotate(dealerPosition + 1).Select(seat => seat.playingCards[pass].ToShortString()))
            .Concat(board.Select(static code => code.Trim())).Concat(others).Distinct()];
    }

    /// <summary>The action cards in the order in which they are dealt.</summary>
    /// <param name="seats">The players, the local player first.</param>
    /// <param name="dealerPosition">The dealer's seat. The first card goes to the next seat.</param>
    /// <param name="numActionCardsEach">Action cards per seat.</param>
    /// <param name="pile">The action cards drawn after the dealt ones.</param>
    public static string[] GetNextTestActionCardDeck(PlayerData[] seats, int dealerPosition, int numActionCardsEach, string[] pile)
    {
        HxDebug.Assert(seats.All(seat => seat.actionCards.Length == numActionCardsEach), "Either all seats name all their action cards or none does");
        return [.. seats.Rotate(dealerPosition + 1).SelectMany(static seat => seat.actionCards).Select(static card => card.ToString()), .. pile];
    }
}
