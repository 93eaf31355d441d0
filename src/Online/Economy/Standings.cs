using Faceoff.Online.Content;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>Who stands where on a board of one week. Of two equal totals the one reached first ranks higher.</summary>
internal static class Standings
{
    private const string OfBoard = "week = @week AND area = @Area AND table_type = @TableType AND amount > 0";

    /// <summary>The players from a rank on, the better ones first.</summary>
    public static List<(string AccountId, long Amount, string Name, string Language)> From(Transaction transaction, int week, Board board, long rank, int count) =>
        transaction.Rows<(string, long, string, string)>(
            $"""
            SELECT listed.account_id, listed.amount, display_name,
                CASE WHEN language = '' THEN device_language ELSE language END
            FROM (
                SELECT account_id, amount, reached_at FROM week_totals WHERE {OfBoard}
                ORDER BY amount DESC, reached_at, account_id LIMIT @count OFFSET @better
            ) AS listed JOIN accounts ON accounts.id = listed.account_id
            ORDER BY listed.amount DESC, listed.reached_at, listed.account_id
            """,
            new { week, board.Area, board.TableType, count, better = rank - 1 });

    /// <summary>0 when the player is not on the board.</summary>
    public static long RankOf(Transaction transaction, int week, Board board, string accountId)
    {
        var own = transaction.First<(long Amount, long ReachedAt)>(
            $"SELECT amount, reached_at FROM week_totals WHERE {OfBoard} AND account_id = @accountId", new { week, board.Area, board.TableType, accountId });
        if (own.Amount == 0) return 0;
        return 1 + transaction.First<long>(
            $"""
            SELECT COUNT(*) FROM week_totals WHERE {OfBoard} AND amount >= @Amount
            AND (amount > @Amount OR reached_at < @ReachedAt OR (reached_at = @ReachedAt AND account_id < @accountId))
            """,
            new { week, board.Area, board.TableType, accountId, own.Amount, own.ReachedAt });
    }
}
