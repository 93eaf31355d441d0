using System.Globalization;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>
/// The most that an honest game has to report at once, by the catalogue of tables. Games tell by themselves what was won: this stops whoever makes up a
/// fortune, not whoever makes up small sums with patience. Where nobody else plays, developers may give themselves what they like.
/// </summary>
public sealed class HouseLimits(TuningTables tables, OnlineSettings settings)
{
    // Whoever sits long at a table may have won what many others have brought.
    private const int BuyInsForSeat = 10;

    // Nobody does more than that in so short a time.
    private const int MostCounted = 100;
    private const int MostLevels = 5;

    private static readonly TimeSpan Sitting = TimeSpan.FromMinutes(10);

    private readonly List<Table> catalogue = Read(tables);

    /// <summary>The rewards for more levels than that wait for the next time.</summary>
    public int LevelsAtOnce => settings.IsPrivate ? int.MaxValue : MostLevels;

    /// <summary>Refuses a credit that no table pays.</summary>
    public void CheckCredit(string currency, int amount) => Check(amount, MostOf(table => table.Currency == currency));

    /// <summary>
    /// As much of a credit as a table can pay. Another player's game may have made up the rest: it costs nobody what is his or her own.
    /// </summary>
    public int Payable(string currency, int amount)
    {
        var most = MostOf(table => table.Currency == currency);
        if (most == 0) Check(amount, most);
        return (int)Math.Min(amount, most);
    }

    /// <summary>Refuses a pot that is never played for in an area.</summary>
    public void CheckPot(int area, int amount) => Check(amount, MostOf(table => table.Area == area));

    /// <summary>How far a player can have come towards a goal. However long a sitting lasts, and however late its report comes, all of it counts.</summary>
    /// <param name="goal">What counts.</param>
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
            // The first of the blinds, where they rise.
            long Number(string head) => long.TryParse(Cell(head).Split('|')[0], CultureInfo.InvariantCulture, out var number) ? number : 0;
        })];
    }

    private long MostOf(Func<Table, bool> pays) =>
        settings.IsPrivate ? int.MaxValue : catalogue.Where(pays).Select(static table => table.MostChips).DefaultIfEmpty().Max();

    private sealed record Table(int Area, string Currency, long MostChips);
}
