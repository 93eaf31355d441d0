using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A row of a weekly leaderboard: the player, the chips that he or she has won, and the reward for the rank.</summary>
public sealed class LeaderboardEntry : Component
{
    /// <summary>The chips that a player must have won to get a reward. Smaller sums aren't shown.</summary>
    private const long LeastAmount = 1000;

    /// <summary>The width that the player's name and the won chips share.</summary>
    private const float RoomForNameAndSum = 286f;

    private const float LineFromMiddle = 14f;
    private const float BothHeight = 25f;
    private const float OneHeight = 40f;

    /// <summary>The background colours for the first three ranks, and for the local player's row.</summary>
    private static readonly Color32[] HighlightColors = [Color32.Parse("FFD200"), Color32.Parse("D3D3D3"), Color32.Parse("CD7F32"), Color32.Parse("50C0F6")];

    /// <summary>The sizes of the medals, by the level of the reward.</summary>
    private static readonly Vector2[] RewardLevelSizes = [new(71f, 80f), new(66f, 75f), new(62f, 70f), new(44f, 50f), new(44f, 50f), new(44f, 50f), new(35f, 40f)];

    public UiSprite highlight { get; set; } = null!;

    public UiLabel rank { get; set; } = null!;

    public UiSprite flag { get; set; } = null!;

    public UiLabel title { get; set; } = null!;

    public UiLabel amountChips { get; set; } = null!;

    /// <summary>The medal for the rank's reward.</summary>
    public UiSprite rewardLevel { get; set; } = null!;

    public UiLabel amountRewardChips { get; set; } = null!;

    public UiLabel amountRewardGold { get; set; } = null!;

    public UiSprite chips { get; set; } = null!;

    public UiSprite gold { get; set; } = null!;

    /// <summary>Returns the name of the medal's picture for a level of rewards.</summary>
    public static string Medal(int level) => "reward-level" + ((level % 5) + 1).ToString(GameCulture.Numbers);

    public static Vector2 MedalSize(int level) => RewardLevelSizes[Math.Min(level, RewardLevelSizes.Length - 1)];

    /// <param name="isMe">Whether this is the local player's row.</param>
    /// <param name="player">The player in this row.</param>
    /// <param name="rewardGroup">The rewards for the rank; null if there are none.</param>
    public void SetData(bool isMe, HxServerLeaderboardData player, LearderboardRewardGroup? rewardGroup)
    {
        var isRewarded = player.AmountWon >= LeastAmount;
        SetHighlight(isMe, player.Rank);
        rank.Text = player.Rank.ToString(GameCulture.Numbers) + ".";
        rank.FontSize = player.Rank <= 3 ? 42f : 33f;
        // Hide the flag for countries without a picture.
        var flagName = "flag_" + player.Country;
        flag.Object.IsActive = flag.Atlas!.Has(flagName);
        if (flag.Object.IsActive) flag.SpriteName = flagName;
        title.Text = player.Username;
        amountChips.Text = isRewarded ? (player.AmountWon / LeastAmount).ToString("n0", GameCulture.Numbers) + "K" : "";
        title.Width = RoomForNameAndSum - amountChips.PrintedSize.X;
        var sums = isRewarded ? rewardGroup?.rewards : null;
        var (won, nuggets) = (Sum(sums, RewardType.Chips), Sum(sums, RewardType.Gold));
        var (height, offset) = won > 0 && nuggets > 0 ? (BothHeight, LineFromMiddle) : (OneHeight, 0f);
        Show(chips, amountRewardChips, won, height, offset);
        Show(gold, amountRewardGold, nuggets, height, -offset);
        rewardLevel.Object.IsActive = won > 0 || nuggets > 0;
        if (rewardGroup is not null) (rewardLevel.SpriteName, rewardLevel.Size) = (Medal(rewardGroup.level), MedalSize(rewardGroup.level));
    }

    private static int Sum(Reward[]? rewards, RewardType type) => rewards?.Where(reward => reward.rewardType == type).Sum(static reward => reward.amount) ?? 0;

    private static void Show(UiSprite icon, UiLabel label, int amount, float height, float y)
    {
        icon.Object.IsActive = label.Object.IsActive = amount > 0;
        if (amount == 0) return;
        icon.Size = new(height);
        label.FontSize = height == OneHeight ? 25f : 21f;
        label.Text = amount.ToString("n0", GameCulture.Numbers);
        icon.Object.LocalPosition = icon.Object.LocalPosition with { Y = y };
        label.Object.LocalPosition = new(LeaderboardEntryLook.PrizeX + height / 2f + 7f + label.Width / 2f, y, 0f);
    }

    private void SetHighlight(bool isMe, long rank)
    {
        highlight.Object.IsActive = isMe || rank is >= 1 and <= 3;
        if (highlight.Object.IsActive) highlight.Color = isMe ? HighlightColors[^1] : HighlightColors[rank - 1];
    }
}
