using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;

namespace Faceoff.Online.Accounts;

/// <summary>The player's own choices and progress, as the game saves them, and the sacks for new levels.</summary>
public sealed class Profile(GameContent content, HouseLimits limits)
{
    private const int HighestLevel = 100;

    // What every game tells every time.
    private static readonly string[] Progress = ["xp", "level"];

    private static readonly string[] Numbers =
        ["icon", "favoriteHero", "FTUE_hasCompletedIntroTutorials", "FTUE_hasBeenGuidedToFirstGame", "FTUE_hasCompletedDeckTutorial"];

    private static readonly string[] Texts = ["customCardsDeck", "actionCardBack", "speechBubbleIndexesActive"];

    public static int Level(AccountWork work) => Load(work)?["level"]?.GetValue<int>() ?? 1;

    /// <summary>None until the game has saved it for the first time.</summary>
    public static JsonObject? Load(AccountWork work)
    {
        var saved = work.Transaction.First<string>("SELECT profile FROM accounts WHERE id = @AccountId", new { work.AccountId });
        return saved is null ? null : JsonNode.Parse(saved)!.AsObject();
    }

    /// <summary>Adds to the saved XP. The game adds it as well, so that its next save holds it too.</summary>
    public static void AddXp(AccountWork work, int amount)
    {
        if (Load(work) is not { } profile) return;
        profile["xp"] = (int)Math.Min(int.MaxValue, profile["xp"]!.GetValue<int>() + (long)amount);
        work.Transaction.Run("UPDATE accounts SET profile = @profile WHERE id = @AccountId", new { work.AccountId, profile = profile.ToJsonString() });
    }

    /// <summary>
    /// Takes over what the game tells, and keeps the rest: an older game knows nothing of members that came after it. Returns the rewards for levels
    /// reached since the last save: the game shows every member of the reply as one.
    /// </summary>
    public JsonObject Save(AccountWork work, EventAttributes attributes)
    {
        var profile = Load(work) ?? [];
        foreach (var name in Progress) profile[name] = attributes.Number(name, least: 0);
        foreach (var name in Numbers.Where(attributes.Has)) profile[name] = attributes.Number(name, least: 0);
        foreach (var name in Texts.Where(attributes.Has)) profile[name] = attributes.Text(name);

        var rewarded = work.Transaction.First<int>("SELECT rewarded_level FROM accounts WHERE id = @AccountId", new { work.AccountId });
        var level = Math.Max(rewarded, (int)Math.Min(Math.Min(profile["level"]!.GetValue<int>(), HighestLevel), (long)rewarded + limits.LevelsAtOnce));
        work.Transaction.Run(
            "UPDATE accounts SET profile = @profile, rewarded_level = @level WHERE id = @AccountId",
            new { work.AccountId, profile = profile.ToJsonString(), level });
        return RewardLevels(work, rewarded + 1, level);
    }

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
