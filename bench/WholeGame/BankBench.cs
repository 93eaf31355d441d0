/*
 * Plays evenings one after another, each with a seed of its own, and adds up their results for a
 * closing line.
 */
using Faceoff.Game.Bank;

namespace Faceoff.Bench.WholeGame;

/// <summary>Lets players with chips in their accounts play, and prints all faults, such as missing chips.</summary>
internal static class BankBench
{
    public static void Run(int evenings, int seed)
    {
        var (hands, departures, faults) = (0, 0, 0);
        // The seed itself counts up: 3 evenings from seed 7 use 7, 8 and 9. A faulty evening can
        // be run alone by its printed number.
        for (var last = seed + evenings; seed < last; seed++)
        {
            using var evening = new Evening(seed);
            evening.Play(sittings: 3);
            hands += evening.Hands;
            departures += evening.Departures;
            faults += evening.Faults.Count;
            foreach (var fault in evening.Faults) Console.WriteLine($"Evening {seed}: {fault}");
            if (evenings == 1 || evening.Faults.Count > 0) File.WriteAllLines($"evening-{seed}.txt", evening.Story);
        }

        Console.WriteLine($"{evenings} evenings, {hands} hands, {departures} departures, {faults} faults");
    }
}
