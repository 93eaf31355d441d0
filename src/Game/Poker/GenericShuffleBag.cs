namespace Holdem;

/// <summary>A shuffle bag with a random generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    // Created with the first draw, as its creation takes a number from the game's random source: an unused bag must not change later draws.
    private Random? random = random;

    public T Next() => Next((random ??= new SeededRandom()).Next(currentPosition + 1));
}
