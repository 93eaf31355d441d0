/*
 * Keeps one row per account and short code in the goods table, and runs each query in the
 * transaction of the given work, so that changes stand or fall with the rest of it.
 */
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;

namespace Faceoff.Online.Economy;

/// <summary>The heroes, cards, speech bubbles and sacks that a player owns.</summary>
public static class Belongings
{
    public static Dictionary<string, int> All(AccountWork work) =>
        work.Transaction.Rows<(string ShortCode, int Quantity)>(
            "SELECT short_code, quantity FROM goods WHERE account_id = @AccountId AND quantity > 0 ORDER BY short_code", new { work.AccountId })
            .ToDictionary(good => good.ShortCode, good => good.Quantity);

    public static int Count(AccountWork work, string shortCode) =>
        work.Transaction.First<int>("SELECT quantity FROM goods WHERE account_id = @AccountId AND short_code = @shortCode", new { work.AccountId, shortCode });

    /// <summary>
    /// Adds to what is there: 3 owned and 2 added make 5. The upsert needs the pair of account and
    /// short code to be unique in the table.
    /// </summary>
    public static void Add(AccountWork work, string shortCode, int quantity) =>
        work.Transaction.Run(
            """
            INSERT INTO goods (account_id, short_code, quantity) VALUES (@AccountId, @shortCode, @quantity)
            ON CONFLICT (account_id, short_code) DO UPDATE SET quantity = goods.quantity + @quantity
            """,
            new { work.AccountId, shortCode, quantity });

    /// <summary>Returns how many sacks of each rarity the player owns. The keys are the sacks' short codes.</summary>
    public static Dictionary<string, int> Sacks(AccountWork work)
    {
        var owned = All(work);
        // All leaves out goods with quantity 0, so the lookup fills in 0 for missing sacks, and
        // the result has a key for every rarity.
        return Enum.GetValues<Rarity>().Select(Goods.Sack).ToDictionary(static code => code, owned.GetValueOrDefault);
    }
}
