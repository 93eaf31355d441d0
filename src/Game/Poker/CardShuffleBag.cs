namespace Holdem;

/// <summary>A bag from which all clients draw the same items, each once in a round: it uses the shared random source.</summary>
public sealed class CardShuffleBag<T>(int initCapacity) : ShuffleBag<T>(initCapacity)
{
    private readonly RandomSingleton random = RandomSingleton.Instance;

    /// <summary>Creates a bag in the state that another client has sent.</summary>
    public CardShuffleBag(T[] items, int position)
        : this(items.Length)
    {
        data.AddRange(items);
        currentPosition = position;
    }

    /// <summary>Draws an item, always with one number from the shared random source, even if only one item is left.</summary>
    public T Next() => Next(random.NextInt(currentPosition + 1));
}
