using System.Diagnostics;
using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>
/// Plays hands in which anything may happen, with all cards that move chips, and calculates each payout a second time. "pots 100000" plays 100,000 hands. A
/// second number is the random seed.
/// </summary>
internal static class PotBench
{
    private const int Progress = 1000;

    public static void Run(int hands, int seed)
    {
        var watch = Stopwatch.StartNew();
        using var table = new BareTable(seed);
        using var wild = new WildHands(table.Game, new SeededRandom(seed));
        for (var played = 0; played < hands;)
        {
            var (next, told) = (Math.Min(Progress, hands - played), wild.Differences.Count);
            wild.Play(next);
            played += next;
            foreach (var difference in wild.Differences.Skip(told)) Console.WriteLine(difference);
            Console.WriteLine($"{played} hands in {watch.Elapsed:hh\\:mm\\:ss}, {wild.Differences.Count} differences");
        }
    }
}
