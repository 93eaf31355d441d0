namespace Holdem;

/// <summary>A shuffle bag that gives all clients the same items, as it uses the shared random source.</summary>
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

    public T Next() => Next(random.NextInt(currentPosition + 1));
}
