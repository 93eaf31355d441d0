using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>
/// Closes the weekly boards and tells the winners, and warns everybody on the last day. It looks at what is due,
/// so it also catches up on Mondays that passed while the service was off.
/// </summary>
public sealed class WeekChange(GameContent content, Database database)
{
    /// <summary>Does what is due and returns the players who got a message.</summary>
    public IReadOnlyCollection<string> Apply(DateTimeOffset now)
    {
        var week = GameWeek.Of(now);
        var told = new HashSet<string>();
        using var transaction = database.Begin();
        foreach (var past in transaction.Rows<int>("SELECT DISTINCT week FROM week_totals WHERE week < @week ORDER BY week", new { week }))
        {
            foreach (var board in content.Leaderboards.Boards)
                Reward(transaction, past, board, now, told);
            transaction.Run("DELETE FROM week_totals WHERE week = @past", new { past });
        }

        if (GameWeek.IsLastDay(now) && transaction.Run("INSERT INTO last_day_notices (week) VALUES (@week) ON CONFLICT (week) DO NOTHING", new { week }) == 1)
            Warn(transaction, week, now, told);
        transaction.Commit();
        return told;
    }

    private void Reward(Transaction transaction, int week, Board board, DateTimeOffset now, HashSet<string> told)
    {
        var lastRewarded = board.Groups().Max(group => group.Last);
        foreach (var winner in Standing(transaction, week, board).TakeWhile(player => player.Place <= lastRewarded).Where(player => board.Rewarded(player.Place)))
        {
            var data = Data(board, winner.Place);
            data["description"] = board.Rewards;
            Tell(transaction, winner, "wonLeaderboardReward", data, content.Leaderboards.RewardNotice, now, null);
            told.Add(winner.AccountId);
        }
    }

    /// <summary>One message a player, about the board where the player stands best.</summary>
    private void Warn(Transaction transaction, int week, DateTimeOffset now, HashSet<string> told)
    {
        var best = from board in content.Leaderboards.Boards
                   from player in Standing(transaction, week, board)
                   group (board, player) by player.AccountId into boards
                   select boards.MinBy(standing => standing.player.Place);
        foreach (var (board, player) in best.ToList())
        {
            Tell(transaction, player, "leaderboardResetsTomorrow", Data(board, player.Place), content.Leaderboards.LastDayNotice, now, GameWeek.End(week));
            told.Add(player.AccountId);
        }
    }

    private static List<(long Place, string AccountId, string Language)> Standing(Transaction transaction, int week, Board board) =>
        transaction.Rows<(long, string, string)>(
            WeekRanks.Query + """
            SELECT place, account_id, CASE WHEN language = '' THEN device_language ELSE language END
            FROM ranks JOIN accounts ON accounts.id = account_id ORDER BY place
            """,
            new { week, board.Area, board.TableType });

    private static JsonObject Data(Board board, long rank) => new() { ["areaIndex"] = board.Area, ["tableType"] = board.TableType, ["rank"] = rank };

    private static void Tell(
        Transaction transaction, (long Place, string AccountId, string Language) player, string code, JsonObject data, Notice notice,
        DateTimeOffset now, DateTimeOffset? validUntil)
    {
        var text = notice.In(player.Language);
        var message = new ScriptMessage(code, data, text.Summary, text.Title, text.Subtitle, Notification: true);
        Outbox.Add(transaction, player.AccountId, new PushedMessage(Guid.NewGuid(), message), now, validUntil);
    }
}
