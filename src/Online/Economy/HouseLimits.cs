using System.Globalization;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>
/// Limits each report of a game to the most that a table can pay, as a modified client can invent winnings. It can still invent many small sums. There are no
/// limits if only this machine can reach the service.
/// </summary>
public sealed class HouseLimits(TuningTables tables, OnlineSettings settings)
{
    // The most buy-ins that can be won from one seat: its player may change, or buy more chips.
    private const int BuyInsForSeat = 10;

    // The most events, such as won games, that count in ten minutes.
    private const int MostCounted = 100;
    private const int MostLevels = 5;

    private static readonly TimeSpan Sitting = TimeSpan.FromMinutes(10);

    private readonly List<Table> catalogue = Read(tables);

    /// <summary>The most levels that are rewarded at once. Further ones are rewarded the next time.</summary>
    public int LevelsAtOnce => settings.IsPrivate ? int.MaxValue : MostLevels;

    /// <summary>Refuses to pay a player more than any table can pay.</summary>
    public void CheckCredit(string currency, int amount) => Check(amount, MostOf(table => table.Currency == currency));

    /// <summary>
    /// Lowers a reported change of a balance to the most that a table can pay. Doesn't refuse it, as an honest player may have won a cheater's chips.
    /// </summary>
    public int Payable(string currency, int amount)
    {
        var most = MostOf(table => table.Currency == currency);
        if (most == 0) Check(amount, most);
        return (int)Math.Min(amount, most);
    }

    /// <summary>Refuses a pot that is higher than any possible one at this area's tables.</summary>
    public void CheckPot(int area, int amount) => Check(amount, MostOf(table => table.Area == area));

    /// <summary>Returns the highest total progress towards a goal that an account of this age can have.</summary>
    /// <param name="goal">The achievement or mission.</param>
    /// <param name="age">How long the player has had the account.</param>
    public int MostProgress(Goal goal, TimeSpan age)
    {
        if (settings.IsPrivate) return int.MaxValue;
        // Days in a row: allow two more than the account's age, as a new player can play just before and just after midnight.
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
            // A tournament's cell lists its rising blinds: the first one counts.
            long Number(string head) => long.TryParse(Cell(head).Split('|')[0], CultureInfo.InvariantCulture, out var number) ? number : 0;
        })];
    }

    private long MostOf(Func<Table, bool> pays) =>
        settings.IsPrivate ? int.MaxValue : catalogue.Where(pays).Select(static table => table.MostChips).DefaultIfEmpty().Max();

    private sealed record Table(int Area, string Currency, long MostChips);
}
