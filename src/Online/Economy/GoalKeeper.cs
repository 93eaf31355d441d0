using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Achievements and missions: counts progress, decides when a goal is earned, and lets each be claimed once.</summary>
public sealed class GoalKeeper(GameContent content, RewardDesk rewards, HouseLimits limits)
{
    /// <summary>Stores the progress that the game reports. Ignores goals that the service no longer has.</summary>
    public void Progress(AccountWork work, JsonObject bundle)
    {
        var before = work.Transaction.Rows<(string ShortCode, int Progress, bool Earned)>(
            "SELECT short_code, progress, earned FROM goals WHERE account_id = @AccountId", new { work.AccountId })
            .ToDictionary(static row => row.ShortCode, static row => (row.Progress, row.Earned));
        var opened = work.Transaction.First<long>("SELECT created_at FROM accounts WHERE id = @AccountId", new { work.AccountId });
        var age = TimeSpan.FromMilliseconds(work.Ticks - opened);
        foreach (var (shortCode, entry) in bundle)
        {
            var change = new EventAttributes(entry as JsonObject ?? throw new RefusedException(AccountErrors.Unknown, "Progress is an object."));
            var adds = change.Flag("isProgression");
            // Count a reported balance below 0 as 0. It occurs if a buy-in is booked earlier than the chips that pay for it.
            var value = Math.Max(0, change.Number("value", least: adds ? 0 : int.MinValue));
            if (!content.Goals.TryGetValue(shortCode, out var goal)) continue;
            var (progress, earned) = before.TryGetValue(shortCode, out var now) ? now : (Start(goal), false);
            var next = (int)Math.Min(adds ? (long)progress + value : value, limits.MostProgress(goal, age));
            Progress(work, goal, adds ? Math.Max(progress, next) : next, earned);
        }

        Wallet.Note(work, "progress");

        // A new goal begins with the highest progress of older goals that count the same thing.
        int Start(Goal goal) => before.Where(row => content.Goals.GetValueOrDefault(row.Key)?.Deed == goal.Deed).Select(static row => row.Value.Progress).DefaultIfEmpty().Max();
    }

    /// <summary>Marks the goal as claimed and pays the reward.</summary>
    public JsonObject Claim(AccountWork work, string shortCode)
    {
        var goal = Find(shortCode);
        var claimed = work.Transaction.Run(
            "UPDATE goals SET claimed = 1 WHERE account_id = @AccountId AND short_code = @shortCode AND earned = 1 AND claimed = 0",
            new { work.AccountId, shortCode });
        if (claimed == 0) throw new RefusedException(AccountErrors.State, "Only an earned goal can be claimed, and only once.");

        return rewards.Pay(work, goal.Reward, $"claimed {shortCode}");
    }

    public void StartMission(AccountWork work, string shortCode)
    {
        if (!Find(shortCode).IsMission) throw new RefusedException(AccountErrors.Unknown, "There is no such mission.");
        work.Transaction.Run("UPDATE accounts SET current_mission = @shortCode WHERE id = @AccountId", new { work.AccountId, shortCode });
    }

    /// <summary>Returns all goals in the form that the game expects.</summary>
    public JsonArray List(AccountWork work)
    {
        var earned = work.Transaction.Rows<string>("SELECT short_code FROM goals WHERE account_id = @AccountId AND earned = 1", new { work.AccountId }).ToHashSet();
        return new JsonArray([.. content.Goals.Values.Select(goal => new JsonObject
        {
            ["shortCode"] = goal.ShortCode,
            ["name"] = goal.Name,
            ["description"] = goal.Description,
            ["earned"] = earned.Contains(goal.ShortCode),
        })]);
    }

    /// <summary>Adds the player's progress towards all goals to the data for the game, without goals that the service no longer has.</summary>
    public void Describe(AccountWork work, JsonObject playerData)
    {
        var rows = work.Transaction.Rows<(string ShortCode, int Progress, bool Claimed)>(
            "SELECT short_code, progress, claimed FROM goals WHERE account_id = @AccountId ORDER BY short_code", new { work.AccountId })
            .Where(row => content.Goals.ContainsKey(row.ShortCode)).ToList();
        playerData["achievementsProgression"] = new JsonObject(rows.Select(row => KeyValuePair.Create<string, JsonNode?>(row.ShortCode, row.Progress)));
        playerData["achievementsClaimed"] = new JsonArray([.. rows.Where(row => row.Claimed).Select(row => (JsonNode)row.ShortCode)]);
        var mission = work.Transaction.First<string>("SELECT current_mission FROM accounts WHERE id = @AccountId", new { work.AccountId })!;
        playerData["currentMission"] = content.Goals.ContainsKey(mission) ? mission : "";
    }

    private static void Progress(AccountWork work, Goal goal, int progress, bool wasEarned)
    {
        var earned = wasEarned || progress >= goal.Target;
        work.Transaction.Run(
            """
            INSERT INTO goals (account_id, short_code, progress, earned) VALUES (@AccountId, @ShortCode, @progress, @earned)
            ON CONFLICT (account_id, short_code) DO UPDATE SET progress = @progress, earned = @earned
            """,
            new { work.AccountId, goal.ShortCode, progress, earned = earned ? 1 : 0 });
        if (earned && !wasEarned)
            Outbox.Add(work.Transaction, work.AccountId, new PushedMessage(Guid.NewGuid(), Achievement: new EarnedAchievement(goal.Name, goal.ShortCode)), work.Now);
    }

    private Goal Find(string shortCode) =>
        content.Goals.GetValueOrDefault(shortCode) ?? throw new RefusedException(AccountErrors.Unknown, "There is no such goal.");
}
