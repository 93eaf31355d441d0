using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Deletes expired rows of the database, some at a time.</summary>
public sealed class Sweeper(Database database)
{
    private const int RowsAtOnce = 500;

    // How long ended sessions are kept: the rooms look them up to disconnect their players.
    private static readonly TimeSpan SessionsKept = TimeSpan.FromDays(1);

    // How long seats are kept: if the service stops during a game, players may come back much later for their chips.
    private static readonly TimeSpan StakesKept = TimeSpan.FromDays(60);

    /// <returns>Whether there may be more rows to delete.</returns>
    public bool Step(DateTimeOffset now)
    {
        using var transaction = database.Begin("sweeping");
        var removed = Sweep("messages", "id", "valid_until", now) + Sweep("sessions", "token_hash", "valid_until", now - SessionsKept)
            + transaction.Run("DELETE FROM guesses WHERE since < @oldest", new { oldest = (now - GuessLimit.Pause).ToUnixTimeMilliseconds() })
            + transaction.Run("DELETE FROM seats WHERE taken_at < @oldest", new { oldest = (now - StakesKept).ToUnixTimeMilliseconds() })
            + Sweep("line_ends", "line", "ended_at", now - StakesKept)
            + transaction.Run("DELETE FROM houses WHERE seen_at < @oldest", new { oldest = (now - StakesKept).ToUnixTimeMilliseconds() });
        transaction.Commit();
        return removed >= RowsAtOnce;

        int Sweep(string table, string key, string end, DateTimeOffset oldest) => transaction.Run(
            $"DELETE FROM {table} WHERE {key} IN (SELECT {key} FROM {table} WHERE {end} < @oldest LIMIT @RowsAtOnce)",
            new { oldest = oldest.ToUnixTimeMilliseconds(), RowsAtOnce });
    }
}
