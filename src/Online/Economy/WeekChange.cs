using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>
/// Closes the weekly leaderboards, sends the winners a message, and warns each player on the last day. Weeks that ended while the service was off are closed
/// later. Works in small steps, so that nobody has to wait for long.
/// </summary>
public sealed class WeekChange(GameContent content, Database database, RewardDesk rewards)
{
    private const string RewardWon = "wonLeaderboardReward";

    private const int RowsAtOnce = 500;

    // How long late wins still count after the end of a week.
    private static readonly TimeSpan Settling = TimeSpan.FromMinutes(1);

    /// <summary>Returns the earliest week whose leaderboards are still open: in the first minute of a new week, the week before.</summary>
    public static int EarliestOpen(DateTimeOffset now) => GameWeek.Of(now - Settling);

    /// <summary>Closes one leaderboard of a past week. If all are closed, deletes a part of that week's totals instead.</summary>
    /// <returns>False if no past week is left to close or delete.</returns>
    public bool Step(DateTimeOffset now)
    {
        using var transaction = database.Begin("change of the week");
        if (transaction.First<int?>("SELECT MIN(week) FROM week_totals") is not { } past || past >= EarliestOpen(now)) return false;
        if (content.Leaderboards.Boards.FirstOrDefault(board => Closes(transaction, past, board)) is { } closing) Reward(transaction, past, closing, now);
        else Forget(transaction, past);
        transaction.Commit();
        return true;
    }

    /// <summary>On the last day of a week, sends the player one message about the leaderboard on which he or she ranks best.</summary>
    public void Warn(string accountId, DateTimeOffset now)
    {
        if (!GameWeek.IsLastDay(now)) return;
        var week = GameWeek.Of(now);
        (Board Board, long Rank) best;
        using (var view = database.Look())
        {
            if (view.First<int>("SELECT warned_week FROM accounts WHERE id = @accountId", new { accountId }) == week) return;
            best = content.Leaderboards.Boards.Select(board => (board, Standings.RankOf(view, week, board, accountId)))
                .Where(static standing => standing.Item2 > 0).DefaultIfEmpty().MinBy(static standing => standing.Item2);
        }

        if (best.Board is null) return;
        using var transaction = database.Begin(accountId);
        if (transaction.Run("UPDATE accounts SET warned_week = @week WHERE id = @accountId AND warned_week <> @week", new { week, accountId }) == 0) return;
        var language = transaction.First<string>(
            "SELECT CASE WHEN language = '' THEN device_language ELSE language END FROM accounts WHERE id = @accountId", new { accountId })!;
        Tell(transaction, accountId, "leaderboardResetsTomorrow", Data(best.Board, best.Rank), content.Leaderboards.LastDayNotice.In(language), now, GameWeek.End(week));
        transaction.Commit();
    }

    /// <summary>Pays the reward that a message has announced, and deletes the message, so that nobody gets the reward twice.</summary>
    public JsonObject TakeReward(AccountWork work, Guid messageId)
    {
        if (Outbox.Find(work, messageId)?.Script is not { Code: RewardWon, Data: var data })
            throw new RefusedException(AccountErrors.State, "This reward has been taken, or was never won.");
        Outbox.Confirm(work, messageId);
        // Read the rank and the rewards from the message to the winner: the current rewards may be different.
        var rank = data["rank"]!.GetValue<long>();
        return rewards.Pay(work, Board.RewardOf(data["description"]!.GetValue<string>(), rank)!, $"rank {rank} in area {data["areaIndex"]}");
    }

    private static bool Closes(Transaction transaction, int week, Board board) =>
        transaction.Run(
            "INSERT INTO rewarded_boards (week, area, table_type) VALUES (@week, @Area, @TableType) ON CONFLICT DO NOTHING",
            new { week, board.Area, board.TableType }) == 1;

    private void Reward(Transaction transaction, int week, Board board, DateTimeOffset now)
    {
        var prizes = Standings.RewardsOf(transaction, week, board);
        var lastRewarded = (int)Board.Groups(prizes).Max(static group => group.Last);
        foreach (var (index, winner) in Standings.From(transaction, week, board, 1, lastRewarded).Index())
        {
            if (winner.Amount < Board.LeastAmount) break;
            if (Board.RewardOf(prizes, index + 1) is null) continue;
            var data = Data(board, index + 1);
            data["description"] = prizes;
            Tell(transaction, winner.AccountId, RewardWon, data, content.Leaderboards.RewardNotice.In(winner.Language), now, null);
        }
    }

    private static void Forget(Transaction transaction, int week)
    {
        transaction.Run(
            """
            DELETE FROM week_totals WHERE (week, area, table_type, account_id) IN (
                SELECT week, area, table_type, account_id FROM week_totals WHERE week = @week LIMIT @RowsAtOnce)
            """,
            new { week, RowsAtOnce });
        // Delete the rows of rewarded leaderboards only when all totals of their week are deleted: otherwise, these leaderboards would be rewarded again.
        // But don't keep the rows for longer: if a wrong clock has closed a week too early, its real end must bring rewards, too.
        transaction.Run(
            "DELETE FROM rewarded_boards WHERE week < @week OR (week = @week AND NOT EXISTS (SELECT 1 FROM week_totals WHERE week = @week))", new { week });
    }

    private static JsonObject Data(Board board, long rank) => new() { ["areaIndex"] = board.Area, ["tableType"] = board.TableType, ["rank"] = rank };

    private static void Tell(
        Transaction transaction, string accountId, string code, JsonObject data, NoticeText text, DateTimeOffset now, DateTimeOffset? validUntil)
    {
        var message = new ScriptMessage(code, data, text.Summary, text.Title, text.Subtitle, Notification: true);
        var id = Guid.NewGuid();
        // The game sends this id back when it claims the reward.
        data["messageId"] = id.ToString();
        Outbox.Add(transaction, accountId, new PushedMessage(id, message, IsQuestion: code == RewardWon), now, validUntil);
    }
}
