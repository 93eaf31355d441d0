using Faceoff.Online.Content;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>Looks up the ranks on a leaderboard. Of two players with the same total, the one who reached it first ranks higher.</summary>
internal static class Standings
{
    private const string OfBoard = "week = @week AND area = @Area AND table_type = @TableType AND amount > 0";

    // SQL conditions for the players who rank above a given player, and for all others. Time and id only decide between equal amounts.
    // The first comparison of each condition lets the database use its index.
    private const string Better = "amount >= @Amount AND (amount > @Amount OR reached_at < @ReachedAt OR (reached_at = @ReachedAt AND account_id < @accountId))";
    private const string NoBetter = "amount <= @Amount AND (amount < @Amount OR reached_at > @ReachedAt OR (reached_at = @ReachedAt AND account_id >= @accountId))";

    private const string BestFirst = "ORDER BY amount DESC, reached_at, account_id";
    private const string BestLast = "ORDER BY amount, reached_at DESC, account_id DESC";

    /// <summary>Returns the players from a rank on, the best first. Slow for ranks far down, for which there is <see cref="Around"/>.</summary>
    public static List<Standing> From(Transaction transaction, int week, Board board, long rank, int count) =>
        Players(transaction, $"{BestFirst} LIMIT @count OFFSET @better", new { week, board.Area, board.TableType, count, better = rank - 1 });

    /// <summary>Returns a player on the leaderboard, with some above and some below.</summary>
    public static List<Standing> Around(Transaction transaction, int week, Board board, string accountId, long before, long others)
    {
        var own = Own(transaction, week, board, accountId);
        var values = new { week, board.Area, board.TableType, accountId, own.Amount, own.ReachedAt, before, others };
        var better = Players(transaction, $"AND {Better} {BestLast} LIMIT @before", values);
        return [.. better, .. Players(transaction, $"AND {NoBetter} {BestFirst} LIMIT @others", values)];
    }

    /// <summary>Returns a leaderboard's rewards, which depend on the number of players.</summary>
    public static string RewardsOf(Transaction transaction, int week, Board board)
    {
        var players = transaction.First<long>(
            $"SELECT COUNT(*) FROM (SELECT 1 AS player FROM week_totals WHERE {OfBoard} AND amount >= @LeastAmount LIMIT @Crowd) AS players",
            new { week, board.Area, board.TableType, Board.LeastAmount, Board.Crowd });
        return players < Board.Crowd ? board.RewardsOfFew : board.Rewards;
    }

    /// <summary>Returns the player's rank; 0 if not on the leaderboard.</summary>
    public static long RankOf(Transaction transaction, int week, Board board, string accountId)
    {
        var own = Own(transaction, week, board, accountId);
        if (own.Amount == 0) return 0;
        var values = new { week, board.Area, board.TableType, accountId, own.Amount, own.ReachedAt };
        // Count the players with higher amounts, and those who reached the same amount earlier. A single query for both takes three times as long.
        return 1 + transaction.First<long>($"SELECT COUNT(*) FROM week_totals WHERE {OfBoard} AND amount > @Amount", values)
            + transaction.First<long>($"SELECT COUNT(*) FROM week_totals WHERE {OfBoard} AND amount = @Amount AND {Better}", values);
    }

    private static (long Amount, long ReachedAt) Own(Transaction transaction, int week, Board board, string accountId) =>
        transaction.First<(long, long)>(
            $"SELECT amount, reached_at FROM week_totals WHERE {OfBoard} AND account_id = @accountId", new { week, board.Area, board.TableType, accountId });

    private static List<Standing> Players(Transaction transaction, string which, object values) =>
        transaction.Rows<Standing>(
            $"""
            SELECT listed.account_id AS AccountId, listed.amount AS Amount, display_name AS Name, country AS Country,
                CASE WHEN language = '' THEN device_language ELSE language END AS Language
            FROM (SELECT account_id, amount, reached_at FROM week_totals WHERE {OfBoard} {which}) AS listed
            JOIN accounts ON accounts.id = listed.account_id
            ORDER BY listed.amount DESC, listed.reached_at, listed.account_id
            """,
            values);
}
