using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;
using Prize = Faceoff.Online.Content.Reward;

namespace Faceoff.Bench.Economy;

/// <summary>
/// A simulated player who plays on most evenings and never pays real money. Each of these players gets the prizes of the weekly leaderboards as if nobody
/// else played.
/// </summary>
/// <param name="account">The connection to the account service.</param>
/// <param name="content">The game's prices and rewards.</param>
/// <param name="hands">The hands from which this player's hands are picked at random.</param>
/// <param name="random">The source of this player's random numbers.</param>
/// <param name="zeal">The chance to come on any evening.</param>
/// <param name="isSaving">Whether the player saves the gold for heroes.</param>
internal sealed class Regular(IAccountClient account, GameContent content, PlayedHand[] hands, Random random, double zeal, bool isSaving)
{
    private const int CheapestSeat = 1000;

    private readonly Dictionary<int, long> wonThisWeek = [];
    private readonly Dictionary<string, int> deeds = [];
    private int lastDay = -10;
    private int goldLeft;
    private bool isTiredOfSacks;
    private int xp;
    private int level = 1;

    /// <summary>The evening of the last simulated day; null if the player didn't play then.</summary>
    public Evening? Last { get; private set; }

    public bool IsSaving => isSaving;

    /// <summary>The player's collection after the last evening.</summary>
    public Collection Owned { get; private set; } = new(0, 0, 0, 0, 0);

    public void LiveThrough(int day)
    {
        Last = null;
        if (day > 0 && random.NextDouble() > zeal) return;
        account.Send(new DeviceAuthentication());
        if (day == 0)
        {
            Save();
            LookAround();
        }

        if (lastDay / 7 < day / 7) TakePrizes();
        var details = Ask(new AccountDetails());
        var (chips, gold) = (Number(details.Currencies["chips"]), Number(details.Currencies["gold"]));
        if (day == lastDay + 1) Count("login", 1);
        lastDay = day;
        var adverts = 0;
        for (; chips < CheapestSeat; chips += GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT, adverts++)
            Do(AccountEvents.ChangeChips, "delta", GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT);

        // On about half of the evenings, look for a mission, and play at its table.
        var mission = random.Next(2) == 0 ? FindMission(details, chips) : null;
        var table = mission is null ? Choose(chips) : TableData.GetTable(TableOf(mission));
        var isBroke = Play(table, chips);
        Save();
        Report(details, mission);
        var claimed = ClaimAll();
        var spent = Spend();
        var sacks = OpenSacks();
        var (before, had) = (Owned.Things, goldLeft);
        LookAround();
        isTiredOfSacks = Owned.Things == before;
        Last = new(chips, gold, goldLeft + spent - had, level, isBroke, adverts, claimed, sacks, Owned.Things - before, table.tableArea);
    }

    private static int Number(JsonNode? number) => number?.GetValue<int>() ?? 0;

    /// <summary>Returns the most expensive open cash table whose lowest buy-in is at most a quarter of the player's chips, or else table 1.</summary>
    private TableData Choose(int chips) => TableData.GetAllTableData()
        .Where(table => table.type == TableType.CashGame && table.unlockedAtLevel <= level && (table.MinBuyIn <= chips / 4 || table.tableNumber == 1))
        .MaxBy(static table => table.MinBuyIn)!;

    /// <returns>Whether the player has nothing left for a seat.</returns>
    private bool Play(TableData table, int purse)
    {
        var blind = table.bigBlinds[0];
        var (stack, won) = (BuyIn(), 0L);
        for (var hand = random.Next(25, 90); hand > 0 && stack > 0; hand--)
        {
            var played = hands[random.Next(hands.Length)];
            // A player who has too few chips for this hand gets only a share of its winnings and losses.
            var share = Math.Min(1, stack / (played.Paid * blind));
            var payout = (int)(share * played.Payout * blind);
            stack = Math.Max(0, stack + (int)(share * played.Net * blind));
            GainXp((int)MathF.Round(table.xpMultiplier * played.Xp));
            Count("getXp", (int)MathF.Round(table.xpMultiplier * played.Xp));
            if (played.Payout > 0)
            {
                Count("winGames", 1);
                Count("winChips", payout);
                Count("bustPlayers", played.Busted);
                if (played.Hand is not null) Count("winHand_" + played.Hand, 1);
                won += payout;
            }

            if (stack > 0) continue;
            stack = BuyIn();
            if (stack > 0) Count("rebuy", 1);
        }

        Do(AccountEvents.ChangeChips, "delta", stack);
        deeds["achievement_ownChips"] = purse + stack;
        wonThisWeek[table.tableArea] = wonThisWeek.GetValueOrDefault(table.tableArea) + won;
        return purse + stack < CheapestSeat;

        int BuyIn()
        {
            if (purse < table.MinBuyIn) return 0;
            var buyIn = Math.Clamp(purse / 4, table.MinBuyIn, table.MaxBuyIn);
            purse -= buyIn;
            Do(AccountEvents.ChangeChips, "delta", -buyIn);
            return buyIn;
        }
    }

    private void Count(string deed, int amount) => deeds["achievement_" + deed] = deeds.GetValueOrDefault("achievement_" + deed) + amount;

    /// <summary>Gives the player the first prize of each weekly leaderboard on which he or she has won enough chips.</summary>
    private void TakePrizes()
    {
        foreach (var board in content.Leaderboards.Boards.Where(board => wonThisWeek.GetValueOrDefault(board.Area) >= Board.LeastAmount))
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

    private void Save() => Do(new NamedEvent(AccountEvents.SavePlayer).Set("level", level).Set(AccountEvents.Changed, "").Set(AccountEvents.XpGained, 0));

    /// <summary>Returns the last unfinished mission whose table the player has unlocked and can afford; null if there is none.</summary>
    private string? FindMission(AccountReply details, int chips) => details.ScriptData!["allAchievements"]!.AsArray()
        .Where(static goal => !goal!["earned"]!.GetValue<bool>()).Select(static goal => goal!["shortCode"]!.GetValue<string>())
        .LastOrDefault(code => code.StartsWith("mission", StringComparison.Ordinal) && TableData.GetTable(TableOf(code)) is var table
            && table.unlockedAtLevel <= level && (table.MinBuyIn <= chips / 4 || table.tableNumber == 1));

    private static int TableOf(string mission) => int.Parse(mission.AsSpan(mission.IndexOf("onTable", StringComparison.Ordinal) + 7), CultureInfo.InvariantCulture);

    private void Report(AccountReply details, string? mission)
    {
        var bundle = new JsonObject();
        foreach (var goal in details.ScriptData!["allAchievements"]!.AsArray())
        {
            var code = goal!["shortCode"]!.GetValue<string>();
            var pieces = code.Split('_');
            if (goal["earned"]!.GetValue<bool>() || (pieces[0] == "mission" && code != mission)) continue;
            var deed = pieces[1] == "winHand" ? $"achievement_winHand_{pieces[3]}" : "achievement_" + pieces[1];
            if (deeds.GetValueOrDefault(deed) is > 0 and var done) bundle[code] = new JsonObject { ["value"] = done, ["isProgression"] = pieces[1] != "ownChips" };
        }

        deeds.Clear();

        if (bundle.Count > 0) Do(new NamedEvent(AccountEvents.Progress).Set("achievementBundle", bundle));
    }

    private static HashSet<string> Claimed(AccountReply details) =>
        details.ScriptData!["playerData"]!["achievementsClaimed"]!.AsArray().Select(static code => code!.GetValue<string>()).ToHashSet();

    private int ClaimAll()
    {
        var details = Ask(new AccountDetails());
        var claimed = Claimed(details);
        var earned = details.ScriptData!["allAchievements"]!.AsArray().Where(static goal => goal!["earned"]!.GetValue<bool>())
            .Select(static goal => goal!["shortCode"]!.GetValue<string>()).Where(code => !claimed.Contains(code)).ToList();
        foreach (var code in earned) Do(new NamedEvent(AccountEvents.Claim).Set("achievementId", code));
        return earned.Count;
    }

    /// <summary>Buys an affordable hero if the player saves for one or got nothing new last time, otherwise the best sack for up to half the gold.</summary>
    /// <returns>The gold spent.</returns>
    private int Spend()
    {
        var details = Ask(new AccountDetails());
        var gold = Number(details.Currencies["gold"]);
        var wantsHero = isSaving || isTiredOfSacks;
        var (good, price) = wantsHero ? CheapestHero(details.VirtualGoods) : BestSack(gold / 2);
        if (good is null || price > gold) return 0;
        Do(new BuyVirtualGoods(good, "gold", 1));
        Count("spendGold", price);
        if (wantsHero) Count("ownHeroes", 1);
        return price;
    }

    private (string? Hero, int Price) CheapestHero(JsonObject owned) => content.Prices.Heroes
        .Select(static hero => (Goods.Hero(hero.Key), hero.Value)).Where(hero => !owned.ContainsKey(hero.Item1)).OrderBy(static hero => hero.Value).FirstOrDefault();

    private (string? Sack, int Price) BestSack(int gold) => content.Prices.Sacks
        .Select(static sack => (Goods.Sack(sack.Key), sack.Value)).Where(sack => sack.Value <= gold).OrderByDescending(static sack => sack.Value).FirstOrDefault();

    private int OpenSacks()
    {
        var (goods, sacks) = (Ask(new AccountDetails()).VirtualGoods, 0);
        foreach (var rarity in Enum.GetValues<Rarity>())
        {
            for (var left = Number(goods[Goods.Sack(rarity)]); left > 0; left--, sacks++)
            {
                Do(new NamedEvent(AccountEvents.OpenSack).Set("sackRarity", rarity.ToString()));
                Do(new NamedEvent(AccountEvents.SackShown));
            }
        }

        return sacks;
    }

    private void LookAround()
    {
        var details = Ask(new AccountDetails());
        goldLeft = Number(details.Currencies["gold"]);
        Owned = Collection.Of(content, details.VirtualGoods, level, Claimed(details));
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
