using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>The open sessions. Account and room service know a player by the token alone.</summary>
public sealed class Sessions(Database database, TimeProvider clock) : ISessionTokens
{
    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(60);

    public static string Open(Transaction transaction, string accountId, DateTimeOffset now)
    {
        var token = Secret.New();
        transaction.Run("DELETE FROM sessions WHERE account_id = @accountId AND valid_until < @now", new { accountId, now = now.ToUnixTimeMilliseconds() });
        transaction.Run(
            "INSERT INTO sessions (token_hash, account_id, valid_until) VALUES (@hash, @accountId, @until)",
            new { hash = Secret.Hash(token), accountId, until = (now + Lifetime).ToUnixTimeMilliseconds() });
        return token;
    }

    /// <summary>Ends all sessions of the account but the one that asks.</summary>
    public static void EndOthers(AccountWork work) =>
        work.Transaction.Run("DELETE FROM sessions WHERE account_id = @AccountId AND token_hash <> @own", new { work.AccountId, own = Secret.Hash(work.Session) });

    public string? UserOf(string token)
    {
        using var transaction = database.Look();
        return transaction.First<string>(
            "SELECT account_id FROM sessions WHERE token_hash = @hash AND valid_until > @now",
            new { hash = Secret.Hash(token), now = clock.GetUtcNow().ToUnixTimeMilliseconds() });
    }
}
