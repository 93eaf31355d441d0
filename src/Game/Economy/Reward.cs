using System.Collections;
using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>One reward for a goal or for a rank on a leaderboard. The server writes it as "500Chips" or "2Sack-Rare".</summary>
/// <param name="rewardRarity"><see cref="RarityType.Max"/> if the reward has no rarity.</param>
public sealed record Reward(int amount, RewardType rewardType, RarityType rewardRarity = RarityType.Max)
{
    private const float TimeToLook = 2f;

    /// <summary>Whether the player gets gold instead of a card, having all cards of its rarity.</summary>
    private bool IsPaidInGold =>
        rewardType == RewardType.Card && rewardRarity < RarityType.Max && PlayerData.unlockCardsManager.ContainsAll(rewardRarity);

    /// <summary>Reads a list such as "2Sack-Rare_500Chips".</summary>
    /// <exception cref="FormatException">A part of the string is not a valid reward.</exception>
    public static Reward[] ParseMultiple(string rewardString) => [.. rewardString.Split('_').Select(Parse)];

    /// <summary>The reward's text in the player's language.</summary>
    public string GetDescription()
    {
        var texts = World.Current.Localisation;
        if (IsPaidInGold) return new Reward(amount * CardPackData.Data[(int)rewardRarity].priceInGold, RewardType.Gold).GetDescription();
        return HasRarity(rewardType)
            ? texts.FormatCount($"reward.{rewardType}", amount, texts.Get($"rarity.{rewardRarity}"))
            : texts.Format($"reward.{rewardType}", amount.ToString("n0", GameCulture.Numbers));
    }

    /// <summary>Several rewards in the player's language.</summary>
    public static string Describe(IEnumerable<Reward> rewards, string between = ", ") =>
        string.Join(between, rewards.Select(static reward => reward.GetDescription()));

    /// <summary>Shows the player the rewards for a goal or rank, one after another.</summary>
    public static void Show(Reward[] rewards)
    {
        // The server has already credited the chips and gold: update the confirmed balance now. The balance on the screen changes reward by reward.
        PlayerData.currency.chips?.ForceServerValue(AmountOf(RewardType.Chips));
        PlayerData.currency.gold?.ForceServerValue(AmountOf(RewardType.Gold));
        CoroutineRunner.RunCoroutine(GiveRewardsCoroutine());

        int AmountOf(RewardType type) => rewards.Where(reward => reward.rewardType == type).Sum(static reward => reward.amount);

        IEnumerator GiveRewardsCoroutine()
        {
            var windows = Dialog.NumOfDialogs;
            foreach (var reward in rewards) yield return reward.ClaimCoroutine(windows);
        }
    }

    /// <summary>Shows the player one reward that the server has already paid, and leaves time to look at it.</summary>
    /// <param name="windowsOpenedAtStart">The number of dialogs open before the first reward. For a sack, card or hero, the method waits until
    /// all dialogs opened since then are closed.</param>
    public IEnumerator ClaimCoroutine(int windowsOpenedAtStart)
    {
        switch (rewardType)
        {
            case RewardType.Chips:
                PlayerData.currency.chips?.ModifyVisualValue(amount);
                break;
            case RewardType.Gold:
                PlayerData.currency.gold?.ModifyVisualValue(amount);
                break;
            case RewardType.XP:
                PlayerData.XpReceive(amount);
                break;
            default:
                yield return Wait.Until(() => Dialog.NumOfDialogs <= windowsOpenedAtStart);
                yield break;
        }

        yield return Wait.Seconds(TimeToLook);
    }

    private static bool HasRarity(RewardType type) => type is RewardType.Sack or RewardType.Card or RewardType.Hero;

    private static Reward Parse(string item)
    {
        var digits = item.AsSpan().IndexOfAnyExceptInRange('0', '9');
        var names = item[Math.Max(0, digits)..].Split('-');
        var type = Name<RewardType>(names[0], item);
        var rarity = names.Length > 1 && names[1].Length > 0 && HasRarity(type) ? Name<RarityType>(names[1], item) : RarityType.Max;
        return new(digits < 1 ? 0 : int.Parse(item.AsSpan(0, digits), NumberStyles.None, CultureInfo.InvariantCulture), type, rarity);
    }

    private static T Name<T>(string text, string item)
        where T : struct, Enum =>
        Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value) ? value : throw new FormatException($"'{item}' is no reward");
}
