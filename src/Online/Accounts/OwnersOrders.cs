using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Bars or deletes accounts that the owner of the service has marked in the database.</summary>
public sealed class OwnersOrders(Database database)
{
    // The delay before an account's deletion, in which the rooms disconnect the player.
    private static readonly TimeSpan TimeToLeave = TimeSpan.FromSeconds(30);

    private static readonly string[] Belongings =
    [
        "devices", "sessions", "notification_targets", "last_answers", "balances", "ledger", "goods", "sack_openings", "goals", "week_totals", "messages",
        "guesses", "seats", "line_ends",
    ];

    /// <returns>Whether there may be more accounts to delete.</returns>
    public bool Step(DateTimeOffset now)
    {
        var ticks = now.ToUnixTimeMilliseconds();
        using var transaction = database.Begin("orders");
        transaction.Run(
            "UPDATE sessions SET valid_until = @ticks WHERE valid_until > @ticks AND account_id IN (SELECT id FROM accounts WHERE standing <> '')", new { ticks });
        // With the first condition, SQLite uses the index of the few barred or deleted accounts instead of reading all accounts.
        var left = transaction.First<string>(
            """
            SELECT id FROM accounts WHERE standing <> '' AND standing = 'deleted'
            AND NOT EXISTS (SELECT 1 FROM sessions WHERE account_id = accounts.id AND valid_until > @before) LIMIT 1
            """,
            new { before = (now - TimeToLeave).ToUnixTimeMilliseconds() });
        if (left is not null) Delete(transaction, left);
        transaction.Commit();
        return left is not null;
    }

    private static void Delete(Transaction transaction, string id)
    {
        foreach (var table in Belongings) transaction.Run($"DELETE FROM {table} WHERE account_id = @id", new { id });
        transaction.Run("DELETE FROM questions WHERE question LIKE '%' || @id || '%'", new { id });
        transaction.Run(
            """
            UPDATE accounts SET standing = 'gone', user_name = NULL, password_hash = NULL, passing_password_hash = NULL, social_id = NULL, profile = NULL,
                display_name = '', language = '', device_language = '', country = '', current_mission = '', created_at = 0 WHERE id = @id
            """,
            new { id });
    }
}
