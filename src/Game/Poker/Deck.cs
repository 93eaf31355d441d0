namespace Holdem;

/// <summary>The 52 playing cards of a hand.</summary>
public sealed class Deck : GenericDeck<Card>
{
    public Deck(bool faceUp = false) => Initialise(faceUp);

    /// <summary>Copies another deck's cards, in the same order.</summary>
    public Deck(Deck otherDeck)
    {
        foreach (var card in otherDeck.deck) Add(new Card(card));
    }

    public override void Initialise() => Initialise(faceUp: false);

    public void Initialise(bool faceUp)
    {
        deck.Clear();
        for (var rank = (int)Rank.TWO; rank <= (int)Rank.ACE; rank++)
        {
            for (var suit = (int)Suit.DIAMONDS; suit <= (int)Suit.SPADES; suit++) Add(new Card(rank, suit, null, isBurnt: false, faceUp));
        }
    }

    public void Remove(Card card)
    {
        var index = deck.FindIndex(card.IsSameAsCard);
        if (index >= 0) deck.RemoveAt(index);
    }

    /// <summary>Replaces the deck by a script's cards, in the order in which they are dealt. An empty list changes nothing.</summary>
    public void Override(string[] cards)
    {
        if (cards.Length == 0 || cards[0].Length == 0) return;
        deck.Clear();
        foreach (var code in cards) Add(Card.Create(code.Trim()));
        deck.Reverse();
    }
}
