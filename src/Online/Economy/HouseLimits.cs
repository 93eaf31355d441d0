using System.Globalization;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>
/// The most that an honest game can report at once, by the list of tables. Games report themselves what was won: this stops a changed one from making up a
/// fortune, but not small sums with patience. Where nobody else plays there are no limits.
/// </summary>
public sealed class HouseLimits(TuningTables tables, OnlineSettings settings)
{
    // After a long time at a table, a player may have won the buy-ins of many others.
    private const int BuyInsForSeat = 10;

    // The most games won, or other such deeds, and the most new levels, in one sitting.
    private const int MostCounted = 100;
    private const int MostLevels = 5;

    private static readonly TimeSpan Sitting = TimeSpan.FromMinutes(10);

    private readonly List<Table> catalogue = Read(tables);

    /// <summary>The most levels that are rewarded at once. Further ones are rewarded the next time.</summary>
    public int LevelsAtOnce => settings.IsPrivate ? int.MaxValue : MostLevels;

    /// <summary>Refuses a credit that no table pays.</summary>
    public void CheckCredit(string currency, int amount) => Check(amount, MostOf(table => table.Currency == currency));

    /// <summary>
    /// Returns as much of a credit as a table can pay. An opponent's changed game may have made up the rest, so the player isn't refused everything.
    /// </summary>
    public int Payable(string currency, int amount)
    {
        var most = MostOf(table => table.Currency == currency);
        if (most == 0) Check(amount, most);
        return (int)Math.Min(amount, most);
    }

    /// <summary>Refuses a pot that is higher than any in the area.</summary>
    public void CheckPot(int area, int amount) => Check(amount, MostOf(table => table.Area == area));

    /// <summary>
    /// Returns the most progress towards a goal that is possible for an account of this age. A long sitting that is reported late counts in full.
    /// </summary>
    /// <param name="goal">The achievement or mission.</param>
    /// <param name="age">How long the player has had the account.</param>
    public int MostProgress(Goal goal, TimeSpan age)
    {
        if (settings.IsPrivate) return int.MaxValue;
        // The second day may begin minutes after the first, and days are shorter on the way east and when summer time begins.
        if (goal.CountsDays) return 2 + age.Days;
        var atOnce = goal.CountsSums ? MostOf(static table => table.Currency == Wallet.Chips) : MostCounted;
        return (int)Math.Min(int.MaxValue, atOnce * (1 + (age / Sitting)));
    }

    private static void Check(int amount, long most)
    {
        if (amount > 0 && amount > most) throw new RefusedException(AccountErrors.State, $"Nobody can have made {amount} at once.");
    }

    private static List<Table> Read(TuningTables tables)
    {
        var rows = tables.Needed("Tables");
        return [.. rows.Skip(1).Select(row =>
        {
            var perSeat = Number("MaxBuyInBigBlinds") * Number("bigBlind");
            return new Table((int)Number("Area"), Cell("CurrencyForBuyin").ToLowerInvariant(), Math.Max(perSeat * Number("NumSeats") * BuyInsForSeat, Number("SitAndGo1stPrize")));

            string Cell(string head) => row[Array.IndexOf(rows[0], head)];
            // Tournaments list several blinds, which rise: the first one counts.
            long Number(string head) => long.TryParse(Cell(head).Split('|')[0], CultureInfo.InvariantCulture, out var number) ? number : 0;
        })];
    }

    private long MostOf(Func<Table, bool> pays) =>
        settings.IsPrivate ? int.MaxValue : catalogue.Where(pays).Select(static table => table.MostChips).DefaultIfEmpty().Max();

    private sealed record Table(int Area, string Currency, long MostChips);
}
