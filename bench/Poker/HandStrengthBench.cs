using BenchmarkDotNet.Attributes;
using Holdem;

namespace Faceoff.Bench.Poker;

/// <summary>How many random seven-card hands one core ranks. The time is that of one hand.</summary>
[MemoryDiagnoser]
public class HandStrengthBench
{
    private const int Count = 1 << 20;

    private readonly ulong[] hands = new ulong[Count];

    [GlobalSetup]
    public void Deal()
    {
        var random = new SeededRandom(1);
        for (var i = 0; i < Count; i++)
        {
            while (ulong.PopCount(hands[i]) < 7) hands[i] |= 1UL << random.Next(52);
        }
    }

    [Benchmark(OperationsPerInvoke = Count)]
    public uint RandomSevens()
    {
        var sum = 0u;
        foreach (var hand in hands) sum += HandStrength.Of(hand);
        return sum;
    }
}
