using System.Diagnostics;
using Faceoff.Bench.Poker;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// Measures how soon the game can be played, its memory at a table, and its processor time while the player thinks. The game runs in its own process,
/// as <c>./play</c> has built it. Needs Linux, and a screen without other windows.
/// </summary>
internal static class Footprint
{
    private const int Rounds = 5;

    /// <summary>The time in which a table opens and .NET compiles the table's code.</summary>
    private static readonly TimeSpan ToSettle = TimeSpan.FromSeconds(22);

    private static readonly TimeSpan Glance = TimeSpan.FromSeconds(4);

    public static void Run(string program)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-footprint").FullName;
        RunningGame Open(params string[] words) => new(program, folder, words);

        // Starting with --table gives the player a name. Without a name, the main menu would ask for one.
        using (var game = Open("--table", "1")) Thread.Sleep(ToSettle);
        // Don't measure the first start, which draws the menus' images and stores them.
        Start(Open);
        var starts = Repeat(() => Start(Open));
        Tell("first picture, s", starts.Select(static start => start.Picture));
        Tell("a tap leads on, s", starts.Select(static start => start.Tap));
        Tell("main menu free, tapped as soon as possible, s", starts.Select(static start => start.Menu));
        Tell("PLAY seen in its place, s", starts.Select(static start => start.Play));

        Tell("a standing table in the gallery, % of a core", Repeat(() =>
        {
            using var game = Open("--gallery", "TableFive");
            Thread.Sleep(ToSettle);
            return game.ProcessorShare(Glance * 3);
        }));

        var tables = Repeat(() => SitDown(Open));
        Tell("memory at an outdoor table, service included, MB", tables.Select(static table => table.Memory.Whole));
        Tell("… without files that are only mapped, MB", tables.Select(static table => table.Memory.Own));
        Tell("its quietest moment, % of a core", tables.Select(static table => table.Quiet));
        Tell("minimised, % of a core", tables.Select(static table => table.Minimised));
        Directory.Delete(folder, recursive: true);

        var bench = new HandStrengthBench();
        bench.Deal();
        bench.RandomSevens();
        Tell("a hand ranked, ns", Repeat(() =>
        {
            var start = Stopwatch.GetTimestamp();
            bench.RandomSevens();
            return Stopwatch.GetElapsedTime(start).TotalNanoseconds / HandStrengthBench.Count;
        }));
    }

    private static (double Picture, double Tap, double Menu, double Play) Start(Func<string[], RunningGame> open)
    {
        using var game = open([]);
        var picture = game.TimeOf("The splash screen is up");
        var tap = game.TimeOf("Waiting for a tap");
        // Watch the right half of PLAY. The splash screen looks different there, so the change is noticed.
        var play = Task.Run(() => game.Watch(1000, 400, 180, 110).TimeOfRest(Glance));
        var menu = Task.Run(() => game.TimeOf("The main menu is free"));
        // Tap only once: a second tap would press PLAY before the menu has come to rest.
        RunningGame.Tap();
        return (picture, tap, menu.Result, play.Result);
    }

    private static ((double Whole, double Own) Memory, double Quiet, double Minimised) SitDown(Func<string[], RunningGame> open)
    {
        using var game = open(["--table", "1"]);
        Thread.Sleep(ToSettle);
        var memory = game.Memory();
        // The game is quietest while the table waits for the player, who does nothing.
        var quiet = Enumerable.Range(0, 12).Min(_ => game.ProcessorShare(Glance));
        RunningGame.Minimise();
        Thread.Sleep(Glance);
        return (memory, quiet, game.ProcessorShare(Glance * 3));
    }

    private static T[] Repeat<T>(Func<T> measure) => [.. Enumerable.Range(0, Rounds).Select(_ => measure())];

    private static void Tell(string what, IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        Console.WriteLine($"{what,-50} {sorted[sorted.Length / 2],7:0.00}   ({sorted[0]:0.00} to {sorted[^1]:0.00})");
    }
}
