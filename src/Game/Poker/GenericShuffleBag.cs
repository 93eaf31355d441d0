namespace Holdem;

/// <summary>A bag with a generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    // Made with the first draw: a bag that nobody draws from must not change what else chance brings.
    private Random? random = random;

    public T Next() => Next((random ??= new SeededRandom()).Next(currentPosition + 1));
}
