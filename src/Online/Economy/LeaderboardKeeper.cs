using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Adds up won chips for the weekly leaderboards, and lists the ranks.</summary>
public sealed class LeaderboardKeeper(GameContent content, HouseLimits limits)
{
    private const int MostEntries = 200;

    /// <summary>Adds won chips to the player's total of a week.</summary>
    /// <param name="work">The request.</param>
    /// <param name="eventKey">The event's name, which ends in the leaderboard's area and table type.</param>
    /// <param name="amount">The chips that the player has won.</param>
    /// <param name="week">When the chips were won; if null, or if that week is closed, the current week counts.</param>
    public void Post(AccountWork work, string eventKey, int amount, int? week)
    {
        var board = Find(eventKey);
        limits.CheckPot(board.Area, amount);
        work.Transaction.Run(
            """
            INSERT INTO week_totals (week, area, table_type, account_id, amount, reached_at)
            VALUES (@week, @Area, @TableType, @AccountId, @amount, @Ticks)
            ON CONFLICT (week, area, table_type, account_id) DO UPDATE SET amount = week_totals.amount + @amount, reached_at = @Ticks
            """,
            new { week = week == WeekChange.EarliestOpen(work.Now) ? week : GameWeek.Of(work.Now), board.Area, board.TableType, work.AccountId, amount, work.Ticks });
        Wallet.Note(work, "weekly board");
    }

    /// <summary>Returns every leaderboard with its rewards, its best players and the ranks around the player.</summary>
    public JsonObject All(AccountWork work, int firstAmount, int totalAmount)
    {
        var reply = new JsonObject();
        foreach (var board in content.Leaderboards.Boards)
        {
            var (top, around) = (Top(work, board, firstAmount), Around(work, board, firstAmount, totalAmount));
            reply[$"description_{Suffix(board)}"] = Standings.RewardsOf(work.Transaction, GameWeek.Of(work.Now), board);
            reply[$"allData_{Suffix(board)}"] = new JsonObject { ["first"] = top, ["data"] = around };
        }

        return reply;
    }

    public JsonArray List() => new([.. content.Leaderboards.Boards.Select(board =>
        new JsonObject { ["shortCode"] = Code(board), ["description"] = board.Rewards })]);

    /// <summary>Returns a single leaderboard: its best players, or the ranks around the player.</summary>
    public JsonObject One(AccountWork work, LeaderboardData request)
    {
        var board = Find(request.ShortCode);
        var count = (int)Math.Clamp(request.EntryCount, 0, MostEntries);
        return request.AroundMe
            ? new JsonObject
            {
                ["first"] = Top(work, board, (int)Math.Clamp(request.IncludeFirst, 0, MostEntries)),
                ["data"] = Around(work, board, 0, count),
            }
            : new JsonObject { ["data"] = Top(work, board, count) };
    }

    private static string Code(Board board) => AccountEvents.WonChipsPrefix + Suffix(board);

    private static string Suffix(Board board) => string.Create(CultureInfo.InvariantCulture, $"{board.Area}_{board.TableType}");

    private static JsonArray Top(AccountWork work, Board board, int count) =>
        Ranks(1, Standings.From(work.Transaction, GameWeek.Of(work.Now), board, 1, Math.Min(count, MostEntries)));

    private static JsonArray Around(AccountWork work, Board board, int first, int total)
    {
        var count = Math.Clamp(total - first, 0, MostEntries);
        var week = GameWeek.Of(work.Now);
        var own = Standings.RankOf(work.Transaction, week, board, work.AccountId);
        var from = own - (count / 2);
        return from <= first + 1
            ? Ranks(first + 1, Standings.From(work.Transaction, week, board, first + 1, count))
            : Ranks(from, Standings.Around(work.Transaction, week, board, work.AccountId, own - from, count - (own - from)));
    }

    private static JsonArray Ranks(long from, List<Standing> players) =>
        new([.. players.Select((player, index) => new JsonObject
        {
            ["country"] = player.Country,
            ["rank"] = from + index,
            ["userId"] = player.AccountId,
            ["userName"] = player.Name,
            ["amount"] = player.Amount,
        })]);

    private Board Find(string code) =>
        content.Leaderboards.Boards.FirstOrDefault(board => code == Code(board)) ?? throw new RefusedException(AccountErrors.Unknown, "There is no such leaderboard.");
}
