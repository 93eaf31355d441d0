namespace Holdem;

/// <summary>A pile of cards, dealt from its end and shuffled with the shared source of chance.</summary>
public abstract class GenericDeck<T>
    where T : CardBase
{
    /// <summary>From the bottom up; the last card is dealt next.</summary>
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

    /// <summary>Shuffles with a generator that the other clients don't follow.</summary>
    public void Shuffle(Random rand)
    {
        for (var i = Count; i >= 2; i--) Swap(i - 1, rand.Next(i));
    }

    public T Deal() => Deal(faceUp: true);

    /// <summary>Takes the top card; an empty deck is filled and shuffled first.</summary>
    public T Deal(bool faceUp)
    {
        var card = Peek();
        card.LocalSeatIndex = -1;
        card.IsFaceUp = faceUp;
        deck.RemoveAt(Count - 1);
        return card;
    }

    /// <summary>The card that comes next.</summary>
    public T Peek()
    {
        if (Count == 0)
        {
            Initialise();
            Shuffle();
        }

        return deck[^1];
    }

    /// <summary>Fills the deck anew, unshuffled.</summary>
    public abstract void Initialise();

    /// <summary>Makes the deck what another client says it is.</summary>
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
