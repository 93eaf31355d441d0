using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Stops attempts to guess a password: after ten wrong ones, blocks the device or the address for some minutes. The player can still sign in from elsewhere.
/// </summary>
internal sealed class GuessLimit(Database database, TimeProvider clock)
{
    private const int Most = 10;

    public static readonly TimeSpan Pause = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Returns whether another password may be tried. Counts each try as wrong until <see cref="WasRight"/>, so that simultaneous tries can't exceed the limit.
    /// </summary>
    public bool Allows(string accountId, string place)
    {
        var now = clock.GetUtcNow();
        using var transaction = database.Begin("guesses " + accountId);
        var tries = transaction.First<int>(
            """
            INSERT INTO guesses (account_id, place, tries, since) VALUES (@accountId, @place, 1, @now)
            ON CONFLICT (account_id, place) DO UPDATE SET
                tries = CASE WHEN guesses.since > @former THEN guesses.tries + 1 ELSE 1 END,
                since = CASE WHEN guesses.since > @former THEN guesses.since ELSE @now END
            RETURNING tries
            """,
            new { accountId, place, now = now.ToUnixTimeMilliseconds(), former = (now - Pause).ToUnixTimeMilliseconds() });
        transaction.Commit();
        return tries <= Most;
    }

    public void WasRight(string accountId, string place)
    {
        using var transaction = database.Begin("guesses " + accountId);
        transaction.Run("DELETE FROM guesses WHERE account_id = @accountId AND place = @place", new { accountId, place });
        transaction.Commit();
    }
}
