using Faceoff.GameCore.Tests.Multiplayer;

namespace Faceoff.Bench.Rooms;

/// <summary>Plays at tables with cheaters, whose games lie to the others and then leave. Prints each loss of chips by these lies.</summary>
internal static class CheatBench
{
    public static void Run(int tables, int seed)
    {
        var (hands, departures, escapes, robberies) = (0, 0, 0, 0);
        for (var last = seed + tables; seed < last; seed++)
        {
            using var table = new CheatedTable(seed);
            table.Play();
            hands += table.Hands;
            departures += table.Departures;
            escapes += table.Escapes;
            robberies += table.Robberies.Length;
            foreach (var robbery in table.Robberies) Console.WriteLine($"Table {seed}: {robbery}");
        }

        Console.WriteLine($"{tables} tables, {hands} hands, {departures} departures, {escapes} escapes, {robberies} robberies");
    }
}
