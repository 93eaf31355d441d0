namespace Holdem;

/// <summary>A bag that every client draws from alike.</summary>
public sealed class CardShuffleBag<T>(int initCapacity) : ShuffleBag<T>(initCapacity)
{
    private readonly RandomSingleton random = RandomSingleton.Instance;

    /// <summary>A bag as another client says it is.</summary>
    public CardShuffleBag(T[] items, int position)
        : this(items.Length)
    {
        data.AddRange(items);
        currentPosition = position;
    }

    /// <summary>Always takes one draw of the shared source, for the last item of a round too.</summary>
    public T Next() => Next(random.NextInt(currentPosition + 1));
}
