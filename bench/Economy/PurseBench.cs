using System.Globalization;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Bench.Economy;

/// <summary>
/// Has players who never pay live through weeks of evenings on the real rules of the service, and tells how their purses do. Prices, rewards and
/// levels are set by it: "purse 1000 60" is 1,000 players for 60 days.
/// </summary>
internal static class PurseBench
{
    private const int Hands = 4000;

    /// <summary>How often they call without looking: some play by the odds, most like the bots, some worse.</summary>
    private static readonly double[] Carelessness = [-1, 0, 0.1, 0.25];

    public static void Run(int players, int days)
    {
        using var book = new HandBook();
        var hands = Array.ConvertAll(Carelessness, careless => book.Play(careless, Hands));
        foreach (var (kind, played) in hands.Index())
        {
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"careless {Carelessness[kind],4:0%}: {played.Average(static hand => hand.Net),6:0.00} big blinds a hand, wins {played.Average(static hand => hand.Payout > 0 ? 1 : 0):0%}, {played.Average(static hand => hand.Xp):0.0} XP"));
        }

        var folder = Directory.CreateTempSubdirectory("faceoff-purse-").FullName;
        var clock = new Calendar();
        try
        {
            using var service = new LocalAccounts(new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder }, clock, static services => services.AddSingleton(new Random(5)));
            var boards = service.Get<GameContent>().Leaderboards.Boards;
            var regulars = Enumerable.Range(0, players).Select(number =>
                new Regular(service.Connect($"player {number}"), boards, hands[number % hands.Length], new Random(number), 0.5 + number % 5 * 0.1, isSaving: number / hands.Length % 2 == 1)).ToList();
            Console.WriteLine();
            Console.WriteLine("day  there  chips 10% / half / 90%        gold  level  new  broke  adverts  goals  sacks  finds  heroes  areas        novices broke");
            for (var day = 0; day < days; day++, clock.Now += TimeSpan.FromDays(1))
            {
                foreach (var regular in regulars) regular.LiveThrough(day);
                if (day < 10 || day % 5 == 4) Report(day + 1, regulars);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Report(int day, List<Regular> regulars)
    {
        var evenings = regulars.Select(static regular => regular.Last).OfType<Evening>().ToList();
        // The weakest player of each four.
        var novices = regulars.Where(static (_, number) => number % 4 == 3).Select(static regular => regular.Last).OfType<Evening>().ToList();
        var chips = evenings.Select(static evening => evening.Chips).Order().ToList();
        var areas = string.Join('/', Enumerable.Range(0, 4).Select(area => evenings.Count(evening => evening.Area == area)));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{day,3}  {evenings.Count,5}  {At(0.1),7:n0} / {At(0.5),7:n0} / {At(0.9),9:n0}  {Mean(static evening => evening.Gold),6:0}  {Mean(static evening => evening.Level),5:0.0}  {Mean(static evening => evening.NewLevels),3:0.0}  {Mean(static evening => evening.IsBroke ? 1 : 0),5:0%}  {Mean(static evening => evening.Adverts),7:0.00}  {Mean(static evening => evening.Claimed),5:0.0}  {Mean(static evening => evening.Sacks),5:0.0}  {Mean(static evening => evening.Finds),5:0.0}  {regulars.Average(static regular => regular.Heroes) * 2,6:0.0}  {areas,-12} {novices.Average(static evening => evening.IsBroke ? 1 : 0),5:0%}"));

        int At(double part) => chips[(int)(part * (chips.Count - 1))];
        double Mean(Func<Evening, double> value) => evenings.Average(value);
    }

    /// <summary>Begins on a Monday, at eight in the evening.</summary>
    private sealed class Calendar : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 3, 2, 20, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
