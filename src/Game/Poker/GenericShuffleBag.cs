namespace Holdem;

/// <summary>A bag with a generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    private readonly Random random = random ?? new SeededRandom();

    public T Next() => Next(random.Next(currentPosition + 1));
}
