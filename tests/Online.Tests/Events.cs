using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Tests;

/// <summary>The named events as the game sends them.</summary>
internal static class Events
{
    public static NamedEvent Chips(int delta, string reason = "Server Update") => Change("currency_chips_modify", delta, reason);

    public static NamedEvent Gold(int delta) => Change("currency_gold_modify", delta);

    public static NamedEvent Redeem(string rarity) => new NamedEvent("ownedSack_redeem").Set("sackRarity", rarity);

    public static NamedEvent SackShown() => new("ownedSack_successfullyRedeemed") { Durable = true };

    public static NamedEvent Progress(string goal, int value, bool adds = true) =>
        new NamedEvent("achievements_bundleList") { Durable = true }
            .Set("achievementBundle", new JsonObject { [goal] = new JsonObject { ["value"] = value, ["isProgression"] = adds } });

    public static NamedEvent Claim(string goal) => new NamedEvent("achievements_claim") { Durable = true }.Set("achievementId", goal);

    public static NamedEvent Won(int area, int chips) => new NamedEvent($"leaderboards_wonChips_{area}_0") { Durable = true }.Set("amount", chips);

    public static NamedEvent Boards() => new NamedEvent("leaderboards_getAll").Set("firstAmount", 10).Set("totalAmount", 50);

    /// <summary>A saved profile in which all values count as changed.</summary>
    public static NamedEvent Save(int level, int xp = 0)
    {
        var profile = Profile(level, xp);
        return profile.Set(AccountEvents.Changed, string.Join(',', profile.Attributes.Select(static member => member.Key))).Set(AccountEvents.XpGained, xp);
    }

    public static NamedEvent Profile(int level, int xp = 0) => new NamedEvent("player_save") { Durable = true }
        .Set("xp", xp).Set("level", level).Set("customCardsDeck", "[1,5,7]").Set("icon", 3).Set("favoriteHero", 255).Set("actionCardBack", "Normal")
        .Set("speechBubbleIndexesActive", "[2,5]").Set("FTUE_hasCompletedIntroTutorials", true).Set("FTUE_hasBeenGuidedToFirstGame", false)
        .Set("FTUE_hasCompletedDeckTutorial", false);

    public static NamedEvent Stake(string room, int chips) => new NamedEvent(AccountEvents.ReturnStake) { Durable = true }.Set("chips", chips).Set("room", room);

    private static NamedEvent Change(string key, int delta, string reason = "Server Update") =>
        new NamedEvent(key) { Durable = true }.Set("delta", delta).Set("reason", reason);
}
