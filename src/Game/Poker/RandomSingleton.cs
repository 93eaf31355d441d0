namespace Holdem;

/// <summary>
/// The random source of the rules. All clients use the room's seed, and must make the same draws in the same order: a single additional draw on one
/// client leads to a desync.
/// </summary>
public sealed class RandomSingleton : HxInstance<RandomSingleton>
{
    private SeededRandom _random = new();

    /// <summary>
    /// The value of <see cref="CurrentCount"/> when the current seed was set, minus the draws that other clients had already made with this seed.
    /// </summary>
    private int countAtSeed;

    public int CurrentSeed { get; private set; }

    /// <summary>The number of random numbers drawn since the program was started.</summary>
    public int CurrentCount { get; private set; }

    /// <summary>The number of random numbers drawn with the current seed.</summary>
    public int DrawsOfSeed => CurrentCount - countAtSeed;

    /// <param name="seed">The seed, which is the same on every client.</param>
    /// <param name="draws">The number of draws that the other clients have already made with this seed.</param>
    public void SetSeed(int seed, int draws = 0)
    {
        CurrentSeed = seed;
        countAtSeed = CurrentCount - draws;
        _random = new(seed);
        _random.Skip(draws);
    }

    public Random GetRandom() => _random;

    public int NextInt() => Draw().Next();

    public int NextInt(int max) => Draw().Next(max);

    /// <summary>Returns a number from min up to, but not including, max; min if both are equal.</summary>
    public int NextInt(int min, int max)
    {
        var random = Draw();
        HxDebug.Assert(max >= min, "Max must be >= min");
        return min + (int)(random.NextDouble() * ((double)max - min));
    }

    public float NextFloat() => (float)Draw().NextDouble();

    public float NextFloat(float min, float max)
    {
        var random = Draw();
        HxDebug.Assert(max >= min, "Max must be >= min");
        return min + (float)(random.NextDouble() * (max - min));
    }

    private Random Draw()
    {
        CurrentCount++;
        return _random;
    }
}
