/*
 * Plays out the economy of many simulated players against a local account service, and prints a
 * table of how they fare. Run first has a HandBook play a stock of poker hands for each way to
 * play, then gives each Regular one of these stocks to draw from. Each simulated day, all regulars
 * live through the day one after another, and the shared Calendar then moves the service's time on
 * by a day. The evenings since the last row are gathered and summed up by Report.
 */
using System.Globalization;
using Faceoff.Bench.Poker;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Holdem.Tests;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Bench.Economy;

/// <summary>
/// Simulates players who never pay real money, and prints their chips and gold. Prices, rewards and levels are chosen by these results. "purse 1000 60"
/// simulates 1,000 players for 60 days.
/// </summary>
internal static class PurseBench
{
    private const int Hands = 4000;

    /// <summary>
    /// A player's number modulo the length of this list picks the way to play. Report counts the
    /// last entry as the novices, so the weakest has to stay last.
    /// </summary>
    private static readonly (string Name, Action<Player, Table> Move)[] Kinds =
    [
        ("plays by the odds", WaysToPlay.PlayByOdds),
        ("plays as bots do", static (player, _) => PlainHand.MoveBot(player)),
        ("calls one in ten bets unseen", static (player, _) => MoveCarelessly(player, 0.1)),
        ("calls one in four bets unseen", static (player, _) => MoveCarelessly(player, 0.25)),
    ];

    /// <summary>
    /// Needs enough players that each row has an evening of a novice, and that there are both
    /// savers and others, since the average of an empty list throws.
    /// </summary>
    public static void Run(int players, int days)
    {
        using var book = new HandBook();
        var hands = Array.ConvertAll(Kinds, kind => book.Play(kind.Move, Hands));
        foreach (var (kind, played) in hands.Index())
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"Who {Kinds[kind].Name}: {played.Average(static hand => hand.Net),6:0.00} big blinds a hand, wins {played.Average(static hand => hand.Payout > 0 ? 1 : 0):0%}, {played.Average(static hand => hand.Xp):0.0} XP, {played.Average(static hand => hand.Busted):0.000} sent home"));
        }

        var folder = Directory.CreateTempSubdirectory("faceoff-purse-").FullName;
        var clock = new Calendar();
        try
        {
            using var service = new LocalAccounts(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder }, clock, static services => services.AddSingleton(new Random(5)));
            var content = service.Get<GameContent>();
            // Everything about a player follows from the number, so a run can be repeated with the
            // same players. Number 6 has way to play 2, saves (6 / 4 is odd), and comes with a
            // chance of 0.6. Any 40 players in a row cover each mix of the 4 ways, 2 habits and 5
            // chances once.
            var regulars = Enumerable.Range(0, players).Select(number =>
                new Regular(service.Connect($"player {number}"), content, hands[number % hands.Length], new Random(number), 0.5 + number % 5 * 0.1, isSaving: number / hands.Length % 2 == 1)).ToList();
            Console.WriteLine($"{Environment.NewLine}There are {Collection.Whole(content)}");
            Console.WriteLine("days    chips 10% / half / 90%           gold  earned  level  broke  novices  adverts  claims  sacks  news  areas");
            var (evenings, first) = (new List<(int Player, Evening Evening)>(), 0);
            for (var day = 0; day < days; day++, clock.Now += TimeSpan.FromDays(1))
            {
                foreach (var (number, regular) in regulars.Index())
                {
                    regular.LiveThrough(day);
                    // Last is null on a day without play, so the averages are taken over evenings
                    // played, not over days.
                    if (regular.Last is { } evening) evenings.Add((number, evening));
                }

                // Day by day at first, then by week.
                if (day >= 3 && day % 7 != 6 && day < days - 1) continue;
                // With 60 days the rows are 1-1, 2-2, 3-3, 4-7, 8-14 and so on by week, and at
                // last 57-60. Each row begins with an empty list.
                Report($"{first + 1}-{day + 1}", evenings, regulars);
                (evenings, first) = ([], day + 1);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void MoveCarelessly(Player player, double carelessness)
    {
        if (World.Current.Random.NextDouble() < carelessness) WaysToPlay.PayUp(player);
        else PlainHand.MoveBot(player);
    }

    private static void Report(string days, List<(int Player, Evening Evening)> evenings, List<Regular> regulars)
    {
        var chips = evenings.Select(static entry => entry.Evening.Chips).Order().ToList();
        // Averaging 100 or 0 gives the percentage of evenings in each area: 12 of 48 evenings make
        // 25.
        var areas = string.Join('/', Enumerable.Range(0, 4).Select(area => $"{Mean(evening => evening.Area == area ? 100 : 0):0}"));
        // The weakest players are the last kind.
        var novices = evenings.Where(static entry => entry.Player % Kinds.Length == Kinds.Length - 1).Average(static entry => entry.Evening.IsBroke ? 1 : 0);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{days,-6} {At(0.1),7:n0} / {At(0.5),7:n0} / {At(0.9),10:n0}  {Mean(static evening => evening.Gold),6:0}  {Mean(static evening => evening.Earned),6:0}  {Mean(static evening => evening.Level),5:0.0}  {Mean(static evening => evening.IsBroke ? 1 : 0),5:0%}  {novices,7:0%}  {Mean(static evening => evening.Adverts),7:0.00}  {Mean(static evening => evening.Claimed),6:0.0}  {Mean(static evening => evening.Sacks),5:0.0}  {Mean(static evening => evening.News),4:0.0}  {areas,-11}"));
        foreach (var saving in new[] { false, true })
        {
            // Unlike the row above, this covers all players and what they own by now, whether or
            // not they played in these days.
            var owned = regulars.Where(regular => regular.IsSaving == saving).Select(static regular => regular.Owned).ToList();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"       {(saving ? "savers" : "others")} have {owned.Average(static all => all.Cards):0.0} cards, {owned.Average(static all => all.Heroes):0.0} heroes, {owned.Average(static all => all.Sayings):0.0} sayings, {owned.Average(static all => all.Achievements):0.0} achievements, {owned.Average(static all => all.Missions):0.0} missions"));
        }

        // Relies on the sorted order and rounds the place down: with 48 evenings, At(0.1) takes
        // index 4, from 4.7.
        int At(double part) => chips[(int)(part * (chips.Count - 1))];
        double Mean(Func<Evening, double> value) => evenings.Average(entry => value(entry.Evening));
    }

    /// <summary>Begins on a Monday, at eight in the evening.</summary>
    private sealed class Calendar : TimeProvider
    {
        /// <summary>
        /// Day 0 has to be a Monday, because Regular sees a new week when day / 7 grows.
        /// </summary>
        public DateTimeOffset Now { get; set; } = new(2026, 3, 2, 20, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
