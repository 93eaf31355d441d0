using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.GameCore.Economy;
using Faceoff.GameCore.GameFlow;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;
using Holdem;
using Prize = Faceoff.Online.Content.Reward;

namespace Faceoff.Bench.Economy;

/// <summary>
/// A player who comes back most evenings and never pays: sits down where the purse allows it, claims what is earned, opens what is owned and
/// spends the gold. The service keeps the books. Each takes the prizes of the weekly boards that somebody takes who plays alone.
/// </summary>
/// <param name="account">The line to the service.</param>
/// <param name="boards">The weekly boards.</param>
/// <param name="hands">How this player's hands go.</param>
/// <param name="random">This player's luck.</param>
/// <param name="zeal">The chance to come on any evening.</param>
/// <param name="isSaving">Keeps the gold for heroes.</param>
internal sealed class Regular(IAccountClient account, IReadOnlyList<Board> boards, PlayedHand[] hands, Random random, double zeal, bool isSaving)
{
    private const int CheapestSeat = 1000;

    private static readonly string[] Rarities = ["Legendary", "Epic", "Rare", "Common"];

    private readonly Dictionary<int, long> wonThisWeek = [];
    private int lastDay = -10;
    private int xp;
    private int level = 1;

    /// <summary>None on an evening without play.</summary>
    public Evening? Last { get; private set; }

    /// <summary>Bought so far.</summary>
    public int Heroes { get; private set; }

    public void LiveThrough(int day)
    {
        Last = null;
        if (day > 0 && random.NextDouble() > zeal) return;
        account.Send(new DeviceAuthentication());
        if (lastDay / 7 < day / 7) TakePrizes();
        var details = Ask(new AccountDetails());
        var (chips, gold) = (Number(details.Currencies["chips"]), Number(details.Currencies["gold"]));
        var deeds = new Dictionary<string, int>();
        if (day == lastDay + 1) deeds["achievement_login"] = 1;
        lastDay = day;
        var adverts = 0;
        for (; chips < CheapestSeat; chips += GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT, adverts++)
            Do(AccountEvents.ChangeChips, "delta", GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT);

        // Every other evening the player does as he or she likes.
        var mission = random.Next(2) == 0 ? FindMission(details, chips) : null;
        var table = mission is null ? Choose(chips) : TableData.GetTable(TableOf(mission));
        var (before, isBroke) = (level, Play(table, chips, deeds));
        var levelSacks = Save();
        Report(details, mission, deeds);
        var claimed = ClaimAll();
        var (sacks, cards) = OpenSacks(Spend());
        Last = new(chips, gold, level, level - before, isBroke, adverts, claimed, sacks, cards, table.tableArea, levelSacks);
    }

    private static int Number(JsonNode? number) => number?.GetValue<int>() ?? 0;

    /// <summary>A quarter of the purse at most, at the dearest table that is open.</summary>
    private TableData Choose(int chips) => TableData.GetAllTableData()
        .Where(table => table.type == TableType.CashGame && table.unlockedAtLevel <= level && (table.MinBuyIn <= chips / 4 || table.tableNumber == 1))
        .MaxBy(static table => table.MinBuyIn)!;

    /// <returns>Whether the player has nothing left for a seat.</returns>
    private bool Play(TableData table, int purse, Dictionary<string, int> deeds)
    {
        var blind = table.bigBlinds[0];
        var (stack, won) = (BuyIn(), 0L);
        for (var hand = random.Next(25, 90); hand > 0 && stack > 0; hand--)
        {
            var played = hands[random.Next(hands.Length)];
            stack = Math.Max(0, stack + (int)(played.Net * blind));
            GainXp((int)MathF.Round(table.xpMultiplier * played.Xp));
            Count("getXp", (int)MathF.Round(table.xpMultiplier * played.Xp));
            if (played.Payout > 0)
            {
                Count("winGames", 1);
                Count("winChips", (int)(played.Payout * blind));
                Count("bustPlayers", played.Busted);
                if (played.Hand is not null) Count("winHand_" + played.Hand, 1);
                won += (int)(played.Payout * blind);
            }

            if (stack > 0) continue;
            stack = BuyIn();
            if (stack > 0) Count("rebuy", 1);
        }

        Do(AccountEvents.ChangeChips, "delta", stack);
        wonThisWeek[table.tableArea] = wonThisWeek.GetValueOrDefault(table.tableArea) + won;
        return purse + stack < CheapestSeat;

        void Count(string deed, int amount) => deeds["achievement_" + deed] = deeds.GetValueOrDefault("achievement_" + deed) + amount;

        int BuyIn()
        {
            if (purse < table.MinBuyIn) return 0;
            var buyIn = Math.Clamp(purse / 4, table.MinBuyIn, table.MaxBuyIn);
            purse -= buyIn;
            Do(AccountEvents.ChangeChips, "delta", -buyIn);
            return buyIn;
        }
    }

    /// <summary>Alone on a board, one is always the first.</summary>
    private void TakePrizes()
    {
        foreach (var board in boards.Where(board => wonThisWeek.GetValueOrDefault(board.Area) >= Board.LeastAmount))
        {
            foreach (var prize in Prize.Parse(Board.RewardOf(board.RewardsOfFew, 1)!)) Do(AccountEvents.ChangeGold, "delta", prize.Amount);
        }

        wonThisWeek.Clear();
    }

    private void GainXp(int gained)
    {
        xp += gained;
        while (level < 100 && xp >= XPInfoManager.GetTotalXPRequiredToReachNextLevel(level)) level++;
    }

    private int Save() => Do(new NamedEvent(AccountEvents.SavePlayer).Set("xp", xp).Set("level", level).Set("customCardsDeck", "[]").Set("icon", 0)
        .Set("favoriteHero", 255).Set("actionCardBack", "Normal").Set("speechBubbleIndexesActive", "[]").Set("FTUE_hasCompletedIntroTutorials", true)
        .Set("FTUE_hasBeenGuidedToFirstGame", true).Set("FTUE_hasCompletedDeckTutorial", true)).Sum(static sack => Number(sack.Value));

    /// <summary>The first mission that is open, at a table that the purse allows.</summary>
    private string? FindMission(AccountReply details, int chips) => details.ScriptData!["allAchievements"]!.AsArray()
        .Where(static goal => !goal!["earned"]!.GetValue<bool>()).Select(static goal => goal!["shortCode"]!.GetValue<string>())
        .FirstOrDefault(code => code.StartsWith("mission", StringComparison.Ordinal) && TableData.GetTable(TableOf(code)) is var table
            && table.unlockedAtLevel <= level && (table.MinBuyIn <= chips / 4 || table.tableNumber == 1));

    private static int TableOf(string mission) => int.Parse(mission.AsSpan(mission.IndexOf("onTable", StringComparison.Ordinal) + 7), CultureInfo.InvariantCulture);

    private void Report(AccountReply details, string? mission, Dictionary<string, int> deeds)
    {
        var bundle = new JsonObject();
        foreach (var goal in details.ScriptData!["allAchievements"]!.AsArray())
        {
            var code = goal!["shortCode"]!.GetValue<string>();
            var pieces = code.Split('_');
            if (goal["earned"]!.GetValue<bool>() || (pieces[0] == "mission" && code != mission)) continue;
            var deed = pieces[1] == "winHand" ? $"achievement_winHand_{pieces[3]}" : "achievement_" + pieces[1];
            if (deeds.GetValueOrDefault(deed) is > 0 and var done) bundle[code] = new JsonObject { ["value"] = done, ["isProgression"] = true };
        }

        if (bundle.Count > 0) Do(new NamedEvent(AccountEvents.Progress).Set("achievementBundle", bundle));
    }

    private int ClaimAll()
    {
        var details = Ask(new AccountDetails()).ScriptData!;
        var claimed = details["playerData"]!["achievementsClaimed"]!.AsArray().Select(static code => code!.GetValue<string>()).ToHashSet();
        var earned = details["allAchievements"]!.AsArray().Where(static goal => goal!["earned"]!.GetValue<bool>())
            .Select(static goal => goal!["shortCode"]!.GetValue<string>()).Where(code => !claimed.Contains(code)).ToList();
        foreach (var code in earned) Do(new NamedEvent(AccountEvents.Claim).Set("achievementId", code));
        return earned.Count;
    }

    /// <summary>Some save for heroes, the others buy the best sack that half of the gold pays for.</summary>
    private JsonObject Spend()
    {
        var details = Ask(new AccountDetails());
        var (gold, prices) = (Number(details.Currencies["gold"]), details.ScriptData!["virtualGoodsAllData"]!);
        if (isSaving)
        {
            var heroes = prices.AsObject().Where(good => good.Key.StartsWith("avatar", StringComparison.Ordinal) && !details.VirtualGoods.ContainsKey(good.Key));
            if (heroes.OrderBy(static good => Number(good.Value)).FirstOrDefault() is not { Key: { } hero, Value: { } price } || Number(price) > gold) return details.VirtualGoods;
            Do(new BuyVirtualGoods(hero, "gold", 1));
            Heroes++;
            return details.VirtualGoods;
        }

        if (Rarities.FirstOrDefault(rarity => Number(prices["sack_" + rarity.ToLowerInvariant()]) <= gold / 2) is not { } best) return details.VirtualGoods;
        Do(new BuyVirtualGoods("sack_" + best.ToLowerInvariant(), "gold", 1));
        return Ask(new AccountDetails()).VirtualGoods;
    }

    private (int Sacks, int Cards) OpenSacks(JsonObject goods)
    {
        var (sacks, cards) = (0, 0);
        foreach (var rarity in Rarities)
        {
            for (var left = Number(goods["sack_" + rarity.ToLowerInvariant()]); left > 0; left--, sacks++)
            {
                var parcels = Do(new NamedEvent(AccountEvents.OpenSack).Set("sackRarity", rarity))["sackData"]!["parcels"]!.AsArray();
                cards += parcels.Count(static parcel => parcel!["type"]!.GetValue<string>() is "actionCard" or "avatar");
                cards += parcels.Sum(static parcel => parcel!["cards"]?.AsArray().Count(static card => card!["gold"] is null) ?? 0);
                Do(new NamedEvent(AccountEvents.SackShown));
            }
        }

        return (sacks, cards);
    }

    private void Do(string eventKey, string attribute, int amount) =>
        Do(new NamedEvent(eventKey).Set(attribute, amount).Set("reason", "simulation"));

    private JsonObject Do(AccountRequest request) => Ask(request).ScriptData ?? [];

    private AccountReply Ask(AccountRequest request)
    {
        AccountReply? answer = null;
        account.Send(request, reply => answer = reply);
        account.Dispatch();
        return answer is { HasErrors: false } ? answer : throw new InvalidOperationException(answer?.Text);
    }
}
