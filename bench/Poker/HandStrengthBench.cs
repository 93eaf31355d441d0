using BenchmarkDotNet.Attributes;

namespace Faceoff.Bench.Poker;

/// <summary>How many random seven-card hands one core ranks. The time is that of one hand.</summary>
[MemoryDiagnoser]
public class HandStrengthBench
{
    public const int Count = 1 << 20;

    private readonly CardSet[] hands = new CardSet[Count];

    [GlobalSetup]
    public void Deal()
    {
        var random = new SeededRandom(1);
        var deck = new Deck();
        for (var i = 0; i < Count; i++)
        {
            deck.Shuffle(random);
            for (var card = 0; card < 7; card++) hands[i] += CardSet.Of(deck.Cards[card]);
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
