namespace Holdem;

/// <summary>A shuffle bag with a random generator of its own.</summary>
public sealed class GenericShuffleBag<T>(int initCapacity, Random? random = null) : ShuffleBag<T>(initCapacity)
{
    // Create the generator only when it is needed: this draws a number from World.Random, and so changes a run with a fixed seed.
    private Random? random = random;

    public T Next() => Next((random ??= new SeededRandom()).Next(currentPosition + 1));
}
