namespace Holdem;

/// <summary>A shuffle bag with a random generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    // Created at the first draw: the seed takes a number from the game's random source, and an unused bag must take none.
    private Random? random = random;

    public T Next() => Next((random ??= new SeededRandom()).Next(currentPosition + 1));
}
