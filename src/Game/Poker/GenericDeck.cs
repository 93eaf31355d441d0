namespace Holdem;

/// <summary>A deck of cards, dealt from its end and shuffled with the random source that all clients share.</summary>
public abstract class GenericDeck<T>
    where T : CardBase
{
    /// <summary>The cards from the bottom up; the last one is dealt next.</summary>
    protected readonly List<T> deck = [];

    private readonly RandomSingleton rand = RandomSingleton.Instance;

    public int Count => deck.Count;

    /// <summary>The cards from the bottom up.</summary>
    public IReadOnlyList<T> Cards => deck;

    /// <summary>Puts a card on top.</summary>
    public void Add(T card) => deck.Add(card);

    public void Shuffle()
    {
        for (var i = Count; i >= 2; i--) Swap(i - 1, rand.NextInt(i));
    }

    /// <summary>Shuffles with a generator that isn't shared: each client gets another order.</summary>
    public void Shuffle(Random rand)
    {
        for (var i = Count; i >= 2; i--) Swap(i - 1, rand.Next(i));
    }

    public T Deal() => Deal(faceUp: true);

    /// <summary>Deals the top card. An empty deck is first filled and shuffled.</summary>
    public T Deal(bool faceUp)
    {
        var card = Peek();
        card.LocalSeatIndex = -1;
        card.IsFaceUp = faceUp;
        deck.RemoveAt(Count - 1);
        return card;
    }

    /// <summary>Returns the next card, without taking it.</summary>
    public T Peek()
    {
        if (Count == 0)
        {
            Initialise();
            Shuffle();
        }

        return deck[^1];
    }

    /// <summary>Fills the deck with all its cards, unshuffled.</summary>
    public abstract void Initialise();

    /// <summary>Sets the deck to the cards that another client has sent.</summary>
    public void Restore(IEnumerable<T> cards)
    {
        deck.Clear();
        deck.AddRange(cards);
    }

    public void Print()
    {
        for (var i = 0; i < Count; i++) HxDebug.Log($"{i}: {deck[i]}");
    }

    private void Swap(int a, int b) => (deck[a], deck[b]) = (deck[b], deck[a]);
}
