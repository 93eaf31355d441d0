using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Stores the player's choices and progress, as the game saves them, and gives the player the sacks for new levels.</summary>
public sealed class Profile(GameContent content, HouseLimits limits)
{
    private const int HighestLevel = 100;

    private static readonly string[] Numbers =
        ["icon", "favoriteHero", "FTUE_hasCompletedIntroTutorials", "FTUE_hasBeenGuidedToFirstGame", "FTUE_hasCompletedDeckTutorial", "lastDay"];

    private static readonly string[] Texts = ["customCardsDeck", "actionCardBack", "speechBubbleIndexesActive", "seenCards"];

    public static int Level(AccountWork work) => Load(work)?["level"]?.GetValue<int>() ?? 1;

    /// <summary>Returns the saved profile; null until the game has saved one.</summary>
    public static JsonObject? Load(AccountWork work)
    {
        var saved = work.Transaction.First<string>("SELECT profile FROM accounts WHERE id = @AccountId", new { work.AccountId });
        return saved is null ? null : JsonNode.Parse(saved)!.AsObject();
    }

    /// <summary>Adds XP to the saved profile, if there is one; otherwise, the game's first save will include the XP.</summary>
    public static void AddXp(AccountWork work, int amount)
    {
        if (Load(work) is not { } profile) return;
        profile["xp"] = Sum(Number(profile, "xp"), amount);
        work.Transaction.Run("UPDATE accounts SET profile = @profile WHERE id = @AccountId", new { work.AccountId, profile = profile.ToJsonString() });
    }

    /// <summary>
    /// Saves the values that the game has changed, and keeps all others, which may come from another machine. XP and level only grow. Returns only the sacks
    /// for new levels, as the game shows every member of the reply as a reward.
    /// </summary>
    public JsonObject Save(AccountWork work, EventAttributes attributes)
    {
        var profile = Load(work) ?? [];
        var changed = attributes.Text(AccountEvents.Changed).Split(',');
        profile["xp"] = Sum(Number(profile, "xp"), attributes.Number(AccountEvents.XpGained, least: 0));
        profile["level"] = Math.Max(Number(profile, "level"), attributes.Number("level", least: 0));
        foreach (var name in Numbers.Where(changed.Contains)) profile[name] = attributes.Number(name, least: 0);
        foreach (var name in Texts.Where(changed.Contains)) profile[name] = attributes.Text(name);

        var rewarded = work.Transaction.First<int>("SELECT rewarded_level FROM accounts WHERE id = @AccountId", new { work.AccountId });
        var level = Math.Max(rewarded, (int)Math.Min(Math.Min(Number(profile, "level"), HighestLevel), (long)rewarded + limits.LevelsAtOnce));
        work.Transaction.Run(
            "UPDATE accounts SET profile = @profile, rewarded_level = @level WHERE id = @AccountId",
            new { work.AccountId, profile = profile.ToJsonString(), level });
        return RewardLevels(work, rewarded + 1, level);
    }

    private static int Number(JsonObject profile, string name) => profile[name]?.GetValue<int>() ?? 0;

    private static int Sum(int number, int more) => (int)Math.Min(int.MaxValue, (long)number + more);

    private JsonObject RewardLevels(AccountWork work, int first, int last)
    {
        var rewards = new JsonObject();
        for (var level = first; level <= last; level++)
        {
            if (content.NewAccount.SackFor(level) is not { } rarity) continue;
            var sack = Goods.Sack(rarity);
            Belongings.Add(work, sack, 1);
            rewards[sack] = (rewards[sack]?.GetValue<int>() ?? 0) + 1;
        }

        return rewards;
    }
}
