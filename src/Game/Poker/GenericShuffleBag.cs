namespace Holdem;

/// <summary>A shuffle bag with a random generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    // Created at the first draw, as it uses up a number of World.Random: an unused bag must not change a run with a fixed seed.
    private Random? random = random;

    public T Next() => Next((random ??= new SeededRandom()).Next(currentPosition + 1));
}
