using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>A player's chips and gold. Every change leaves a line in the ledger.</summary>
public static class Wallet
{
    public const string Chips = "chips";
    public const string Gold = "gold";

    public static Dictionary<string, int> Balances(AccountWork work) =>
        work.Transaction.Rows<(string Currency, int Amount)>("SELECT currency, amount FROM balances WHERE account_id = @AccountId", new { work.AccountId })
            .ToDictionary(static balance => balance.Currency, static balance => balance.Amount);

    public static int Balance(AccountWork work, string currency) =>
        work.Transaction.First<int>("SELECT amount FROM balances WHERE account_id = @AccountId AND currency = @currency", new { work.AccountId, currency });

    /// <summary>
    /// Adds <paramref name="delta"/> to a balance, which may fall below 0: the table has already given the player the stack, so refusing the buy-in would give
    /// away chips for nothing.
    /// </summary>
    public static void Change(AccountWork work, string currency, long delta, string reason)
    {
        var balance = Balance(work, currency) + delta;
        if (balance is < int.MinValue or > int.MaxValue)
            throw new RefusedException(AccountErrors.State, $"{delta} more {currency} don't fit in the balance.");

        work.Transaction.Run(
            """
            INSERT INTO balances (account_id, currency, amount) VALUES (@AccountId, @currency, @balance)
            ON CONFLICT (account_id, currency) DO UPDATE SET amount = @balance
            """,
            new { work.AccountId, currency, balance });
        work.Transaction.Run(
            """
            INSERT INTO ledger (account_id, request_id, currency, delta, balance, reason, booked_at)
            VALUES (@AccountId, @request, @currency, @delta, @balance, @reason, @Ticks)
            """,
            new { work.AccountId, request = work.RequestId.ToString("N"), currency, delta, balance, reason, work.Ticks });
    }

    /// <summary>Adds an entry of 0 chips to the ledger. If the same request comes again, the service finds this entry, and changes nothing.</summary>
    public static void Note(AccountWork work, string reason) => Change(work, Chips, 0, reason);
}
