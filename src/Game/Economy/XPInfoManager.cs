using System.Text;

namespace Faceoff.GameCore.Economy;

/// <summary>Knows how much XP each level takes, and the rewards for the levels that the player has just reached.</summary>
public static class XPInfoManager
{
    /// <summary>The most XP that one level may take: a hundred such levels still fit into an int.</summary>
    private const int MostXP = 20_000_000;

    /// <summary>The rewards for new levels that the main menu has yet to show.</summary>
    public static IReadOnlyDictionary<string, int> VGoodsRewardedFromLevelUP => rewards;

    private static OrderedDictionary<string, int> rewards => Run.Instance.Rewards;

    private static List<int> XPLevels
    {
        get
        {
            if (Run.Instance.Levels.Count == 0) Init();
            return Run.Instance.Levels;
        }
    }

    /// <summary>Loads the levels from the data file "XPToLevelUp".</summary>
    public static void Init() => Run.Instance.Levels = [.. TextTable.Load("XPToLevelUp").Select(static cells => TextTable.Int(cells[1]))];

    /// <summary>Returns the XP from this level to the next.</summary>
    public static int GetXPRequiredToReachNextLevel(int currentLevel) => XPLevels[IndexOf(currentLevel)];

    /// <summary>Returns the total XP with which a player reaches the next level.</summary>
    public static int GetTotalXPRequiredToReachNextLevel(int currentLevel)
    {
        if (currentLevel < 1) return 0;
        var total = 0;
        for (var index = IndexOf(currentLevel); index >= 0; index--) total += XPLevels[index];
        return total;
    }

    /// <summary>Takes over the XP for each level from the developers' tuning sheet.</summary>
    public static void UpdateFromGoogle(string jsonData)
    {
        List<int> levels = [.. TuningRow.ReadAll(jsonData).Select(static row => row.WrittenNumber("xp", 1, MostXP))];
        if (levels.Count == 0) throw new FormatException("There has to be a level");
        Run.Instance.Levels = levels;
    }

    /// <summary>Takes over the rewards for new levels, which the server sends when a profile is saved.</summary>
    public static void OnSuccessfulPlayerSaveData(HxServerData response)
    {
        foreach (var (reward, _) in response)
        {
            var amount = response.GetInt(reward)!.Value;
            if (IsSack(reward)) IAPShop.Instance.sackManager.OwnedSacksLocalUpdate(RarityOf(reward), amount);
            else if (reward == CurrencyDataChips.Code) PlayerData.currency.chips?.Adopt(amount);
            else if (reward == CurrencyDataGold.Code) PlayerData.currency.gold?.Adopt(amount);
            rewards[reward] = rewards.GetValueOrDefault(reward) + amount;
        }

        if (rewards.Count > 0) MenuManager.WhenInMainMenu(static () => Interface.Get<LevelUpDialog>().Show(), isNewLevel: true);
    }

    /// <summary>Returns the rewards for new levels as text, one line each, and forgets them.</summary>
    public static string GetModalText()
    {
        var text = new StringBuilder();
        foreach (var (reward, amount) in rewards)
        {
            if (amount < 1) continue;
            text.Append(Describe(reward, amount)).Append('\n');
        }

        rewards.Clear();
        return text.ToString();
    }

    public static void ClearVGoodsRewardedFromLevelUP() => rewards.Clear();

    private static int IndexOf(int level) => Math.Clamp(level - 1, 0, XPLevels.Count - 1);

    private static string Describe(string reward, int amount)
    {
        if (IsSack(reward)) return new Reward(amount, RewardType.Sack, RarityOf(reward)).GetDescription();
        return Enum.TryParse<RewardType>(reward, ignoreCase: true, out var type) ? new Reward(amount, type).GetDescription() : reward;
    }

    private static bool IsSack(string reward) => reward.StartsWith("sack", StringComparison.OrdinalIgnoreCase);

    private static RarityType RarityOf(string sack) => Enum.Parse<RarityType>(sack.Split('_')[1], ignoreCase: true);

    /// <summary>The levels and their rewards in this run of the game.</summary>
    private sealed class Run : HxInstance<Run>
    {
        /// <summary>The XP that each level takes; empty until first needed.</summary>
        public List<int> Levels { get; set; } = [];

        public OrderedDictionary<string, int> Rewards { get; } = [];
    }
}
