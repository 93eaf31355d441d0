namespace Holdem;

/// <summary>
/// A random generator for draws that must be the same on all clients. The same seed gives the same numbers on each machine and with each
/// version of the run time, which the framework's own generator doesn't guarantee.
/// </summary>
/// <remarks>A 64-bit counter whose values are mixed (SplitMix64). Each draw advances it by exactly one step.</remarks>
public sealed class SeededRandom : Random
{
    private const ulong Step = 0x9E3779B97F4A7C15;

    private ulong state;

    public SeededRandom(int seed) => Restart(seed);

    /// <summary>Creates a generator with a random seed.</summary>
    public SeededRandom()
        : this((World.Latest?.Random ?? Shared).Next(int.MinValue, int.MaxValue))
    {
    }

    /// <summary>Restarts the generator with this seed.</summary>
    public void Restart(int seed) => state = Mix((uint)seed + Step);

    /// <summary>Skips this many random numbers.</summary>
    public void Skip(int draws) => state += Step * (ulong)draws;

    public override int Next() => Next(int.MaxValue);

    public override int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        return (int)Math.BigMul(NextBits(), (ulong)maxValue, out _);
    }

    public override int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        return (int)(minValue + (long)Math.BigMul(NextBits(), (ulong)((long)maxValue - minValue), out _));
    }

    public override double NextDouble() => (NextBits() >> 11) * (1.0 / (1UL << 53));

    public override void NextBytes(Span<byte> buffer)
    {
        foreach (ref var value in buffer) value = (byte)NextBits();
    }

    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());

    protected override double Sample() => NextDouble();

    private static ulong Mix(ulong value)
    {
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }

    private ulong NextBits() => Mix(state += Step);
}
