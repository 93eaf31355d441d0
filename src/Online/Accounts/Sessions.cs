using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>The open sessions. The account service and the rooms recognise a player only by the session's token.</summary>
public sealed class Sessions(Database database, TimeProvider clock)
{
    private const int DeviceLength = 16;

    /// <summary>The maximum number of open sessions of an account. Ending them after a password change must not take long.</summary>
    private const int Most = 100;

    private static readonly TimeSpan Lifetime = TimeSpan.FromDays(60);

    /// <summary>Returns the key that stands for a machine: a part of its secret id's hash.</summary>
    public static string Device(string deviceId) => deviceId == "" ? "" : Secret.Hash(deviceId)[..DeviceLength];

    public static string Open(Transaction transaction, string accountId, string device, DateTimeOffset now)
    {
        var (token, until) = (Secret.New(), (now + Lifetime).ToUnixTimeMilliseconds());
        transaction.Run(
            "INSERT INTO sessions (token_hash, account_id, device, valid_until) VALUES (@hash, @accountId, @device, @until)",
            new { hash = Secret.Hash(token), accountId, device, until });
        // End the oldest sessions beyond the limit. A session that would end later than the new one began before the clock was set back: treat that session as
        // the oldest.
        transaction.Run(
            """
            UPDATE sessions SET valid_until = @ticks WHERE account_id = @accountId AND valid_until > @ticks AND token_hash NOT IN
            (SELECT token_hash FROM sessions WHERE account_id = @accountId AND valid_until > @ticks ORDER BY valid_until > @until, valid_until DESC LIMIT @Most)
            """,
            new { accountId, ticks = now.ToUnixTimeMilliseconds(), until, Most });
        return token;
    }

    /// <summary>Ends all sessions of the account except the one that has sent the request.</summary>
    public static void EndOthers(AccountWork work) =>
        work.Transaction.Run(
            "UPDATE sessions SET valid_until = @Ticks WHERE account_id = @AccountId AND valid_until > @Ticks AND token_hash <> @own",
            new { work.AccountId, work.Ticks, own = work.Session?.TokenHash ?? "" });

    /// <summary>Whether the player has an open session on this device.</summary>
    public static bool Knows(Transaction transaction, string accountId, string device, DateTimeOffset now) =>
        device != "" && transaction.First<string>(
            "SELECT token_hash FROM sessions WHERE account_id = @accountId AND device = @device AND valid_until > @now",
            new { accountId, device, now = now.ToUnixTimeMilliseconds() }) is not null;

    /// <returns>Null when there is no such session, or it has ended.</returns>
    public Session? Find(string token)
    {
        using var view = database.Glance();
        return view.First<Session>(
            "SELECT account_id AS AccountId, token_hash AS TokenHash, device AS Device FROM sessions WHERE token_hash = @hash AND valid_until > @now",
            new { hash = Secret.Hash(token), now = clock.GetUtcNow().ToUnixTimeMilliseconds() });
    }

    /// <summary>The hashes of the tokens whose sessions have ended within the last minute.</summary>
    public HashSet<string> EndedLately()
    {
        var now = clock.GetUtcNow();
        using var view = database.Glance();
        return [.. view.Rows<string>(
            "SELECT token_hash FROM sessions WHERE valid_until > @oldest AND valid_until <= @now",
            new { oldest = now.AddMinutes(-1).ToUnixTimeMilliseconds(), now = now.ToUnixTimeMilliseconds() })];
    }
}
