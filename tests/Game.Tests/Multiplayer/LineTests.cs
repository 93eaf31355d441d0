using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Faceoff.Online.Hosting;
using Faceoff.Online.Tests;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// Whole games on a real service. The connection of one breaks, falls silent or becomes slow in the middle of a hand: which chips does its player keep? By
/// default, only some cases run. FACEOFF_LINES=all runs all, in a quarter of an hour. Any other value is a pattern that selects cases by their names in the
/// output, such as "Table = 2.*Cut.*100".
/// </summary>
public sealed partial class LineTests(ITestOutputHelper output)
{
    private const int CashGame = 1;
    private const int Tournament = 2;

    /// <summary>
    /// The longest break, in seconds, that costs nothing. The service waits 12 seconds, but the last ping and the reconnect take up to three.
    /// </summary>
    private const int LongestForgiven = 9;

    private const int AtOnce = 16;

    /// <summary>The games' speed; 1 is real time. Faster games would call off the hand before they notice the lost connection.</summary>
    private const string Speed = "1.5";

    /// <summary>The moments of a hand when the connection can fail, as the player's program prints them.</summary>
    private static readonly string[] Moments = ["hand ", "my turn", "a turn", "won"];

    private enum Trouble
    {
        Cut,
        Silent,
        Slow,
    }

    [Fact]
    public async Task A_short_break_costs_nothing_and_a_long_one_no_more_than_it_must()
    {
        Case[] cases = Environment.GetEnvironmentVariable("FACEOFF_LINES") is { } wanted
            ? [.. from table in (int[])[CashGame, Tournament]
                  from moment in Moments
                  from trouble in Enum.GetValues<Trouble>()
                  from seconds in (int[])[1, 3, 8, 20, 100]
                  let line = new Case(table, moment, trouble, seconds)
                  where wanted == "all" || Regex.IsMatch(line.ToString(), wanted)
                  select line]
            : [new(CashGame, "a turn", Trouble.Silent, 8), new(CashGame, "my turn", Trouble.Cut, 15), new(Tournament, "a turn", Trouble.Cut, 15)];
        Assert.NotEmpty(cases);
        var outcomes = new string?[cases.Length];
        await Parallel.ForAsync(0, cases.Length, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (i, _) =>
        {
            while (outcomes[i] is null)
            {
                try
                {
                    outcomes[i] = await Play(cases[i]);
                }
                catch (UselessTableException)
                {
                    // The tournament is over, or the friend has come too late: play at another table.
                }
                catch (Exception exception)
                {
                    outcomes[i] = "FAULT " + exception.Message;
                }
            }
        });
        foreach (var (i, outcome) in outcomes.Index()) output.WriteLine($"{cases[i]}: {outcome}");
        Assert.DoesNotContain(outcomes, static outcome => outcome!.StartsWith("FAULT", StringComparison.Ordinal));
    }

    private static async Task<string> Play(Case played)
    {
        var folder = Path.Combine(Path.GetTempPath(), "faceoff-line-" + Guid.NewGuid().ToString("N"));
        await using var service = OnlineService.Build(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = Path.Combine(folder, "service") });
        await service.StartAsync();
        var address = new Uri(service.Urls.First());
        using var line = new TestProxy { Target = address.Port };
        using var friend = Start(address, "friend");
        using var player = Start(line.Address, "player");
        try
        {
            _ = Listen(friend);
            var now = await Hear(player, "hand ");
            // With only one human, the game speeds up the bots' turns. It may then call off the hand before it notices the lost connection.
            if (People().Count(now) < 2) throw new UselessTableException();
            var before = Seat.Read(now);
            // The hand may end before the awaited moment. So read the player's chips again in each hand.
            while (!now.StartsWith(played.Moment, StringComparison.Ordinal))
            {
                now = await Hear(player, "hand ", played.Moment);
                if (now.StartsWith("hand ", StringComparison.Ordinal)) before = Seat.Read(now);
            }

            Set(line, played.Trouble, isOn: true);
            await Task.Delay(TimeSpan.FromSeconds(played.Seconds));
            Set(line, played.Trouble, isOn: false);
            var isForgiven = played.Trouble == Trouble.Slow || played.Seconds <= LongestForgiven;
            if (isForgiven)
            {
                var next = await Hear(player, "hand ", "leaves");
                return next.StartsWith("hand", StringComparison.Ordinal) && Seat.Read(next).IsSameAs(before) ? "nothing lost" : $"FAULT, {next}";
            }

            var left = Seat.Read(await Hear(player, "leaves"));
            await Hear(player, "message roomServerError.tableLost");
            // Answer "ok" to return to the table. Repeat this, as other messages may come first.
            using var agreeing = new Timer(_ => player.Write("ok"), null, TimeSpan.Zero, TimeSpan.FromSeconds(1));
            var back = Seat.Read(await Hear(player, "hand "));
            if (played.Table == Tournament)
                return back.IsSameAs(before) && back.Purse == before.Purse ? $"back in the old place, with {back.Stack} of {left.Stack} chips" : $"FAULT, {before}, {left}, {back}";
            // A bet that the service has not received costs nothing.
            var hasRightSum = back.Chips >= left.Chips && back.Chips <= before.Chips;
            return back.Room == before.Room && hasRightSum ? $"back in the room with {back.Stack} of {before.Stack} chips" : $"FAULT, {before}, {left}, {back}";
        }
        finally
        {
            friend.Kill();
            player.Kill();
            await service.StopAsync();
            Directory.Delete(folder, recursive: true);
        }

        TestProcess Start(Uri way, string name) => new("Faceoff.Game.Player.dll", way.ToString(), Path.Combine(folder, name), played.Table.ToString(CultureInfo.InvariantCulture), Speed);
    }

    private static void Set(TestProxy line, Trouble trouble, bool isOn)
    {
        if (trouble == Trouble.Cut) line.IsCut = isOn;
        else if (trouble == Trouble.Silent) line.IsSilent = isOn;
        else line.Delay = TimeSpan.FromSeconds(isOn ? 0.7 : 0);
    }

    private static async Task<string> Hear(TestProcess program, params string[] beginnings)
    {
        for (var since = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(since) < Patience.Limit;)
        {
            var line = await program.Read();
            if (line.StartsWith("place", StringComparison.Ordinal)) throw new UselessTableException();
            if (Array.Exists(beginnings, beginning => line.StartsWith(beginning, StringComparison.Ordinal))) return line;
        }

        throw new TimeoutException($"There is no {string.Join(" or ", beginnings)}");
    }

    /// <summary>Reads all that a program prints. With a full output buffer, the program would stop.</summary>
    private static async Task Listen(TestProcess program)
    {
        while (true) await program.Read();
    }

    /// <summary>Matches the actor ids of humans: unlike those of bots, they have at most three digits.</summary>
    [GeneratedRegex(@" \d{1,3}=")]
    private static partial Regex People();

    private sealed class UselessTableException : Exception;

    private sealed record Case(int Table, string Moment, Trouble Trouble, int Seconds);

    /// <summary>A player's seat and room, and the chips on the stack and in the account.</summary>
    private sealed partial record Seat(string Player, int Stack, int Purse, string Room)
    {
        public int Chips => Stack + Purse;

        public static Seat Read(string line)
        {
            var parts = Form().Match(line);
            return new(parts.Groups["player"].Value, Number("stack"), Number("purse"), parts.Groups["room"].Value);

            int Number(string name) => int.Parse(parts.Groups[name].Value, CultureInfo.InvariantCulture);
        }

        public bool IsSameAs(Seat other) => (Player, Room) == (other.Player, other.Room);

        [GeneratedRegex(@"^(hand \d+ of (?<player>\d+))?.*stack (?<stack>\d+), purse (?<purse>\d+), room (?<room>.+)")]
        private static partial Regex Form();
    }
}
