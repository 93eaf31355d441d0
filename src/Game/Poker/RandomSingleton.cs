namespace Holdem;

/// <summary>
/// The one source of chance for the rules. Every client seeds it with the room's value and makes the same draws in the same order, so a draw
/// that one client makes and another doesn't pulls their tables apart.
/// </summary>
public sealed class RandomSingleton : HxInstance<RandomSingleton>
{
    private SeededRandom _random = new();

    /// <summary>What <see cref="CurrentCount"/> was when the seed was set.</summary>
    private int countAtSeed;

    public int CurrentSeed { get; private set; }

    /// <summary>How many draws were made since the run started.</summary>
    public int CurrentCount { get; private set; }

    /// <summary>How many of them were made since the seed was set.</summary>
    public int DrawsOfSeed => CurrentCount - countAtSeed;

    /// <param name="seed">The same on every client.</param>
    /// <param name="draws">How many draws the others have made with it already.</param>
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

    /// <summary>A number from min up to but not including max; min when they are equal.</summary>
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
