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

    private const int MostCounted = 100;
    private const int MostLevels = 5;

    private readonly List<Table> catalogue = Read(tables);

    /// <summary>The rewards for more levels than that wait for the next time.</summary>
    public int LevelsAtOnce => settings.IsPrivate ? int.MaxValue : MostLevels;

    /// <summary>Refuses a credit that no table pays.</summary>
    public void CheckCredit(string currency, int amount) => Check(amount, () => catalogue.Where(table => table.Currency == currency));

    /// <summary>Refuses a pot that is never played for in an area.</summary>
    public void CheckPot(int area, int amount) => Check(amount, () => catalogue.Where(table => table.Area == area));

    /// <summary>Refuses progress that nobody makes between two reports.</summary>
    public void CheckProgress(Goal goal, int value)
    {
        if (goal.CountsSums) CheckCredit(Wallet.Chips, value);
        else if (value > MostCounted && !settings.IsPrivate) throw Refusal(value);
    }

    private static RefusedException Refusal(int amount) => new(AccountErrors.State, $"Nobody can have made {amount} at once.");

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

    private void Check(int amount, Func<IEnumerable<Table>> payers)
    {
        if (amount > 0 && !settings.IsPrivate && amount > payers().Select(static table => table.MostChips).DefaultIfEmpty().Max()) throw Refusal(amount);
    }

    private sealed record Table(int Area, string Currency, long MostChips);
}
