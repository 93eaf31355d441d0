/*
 * Fills and opens the level-up dialog from the rewards in XPInfoManager, then plays a sound and
 * lets the star grow. Show finds the Dialog component on first use, and the OK button closes the
 * dialog through it.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The dialog that celebrates a new level and shows its rewards.</summary>
public sealed class LevelUpDialog : Component
{
    private Dialog? dialog;

    public UiSprite star { get; set; } = null!;

    public UiLabel level { get; set; } = null!;

    public UiLabel text { get; set; } = null!;

    /// <summary>The pictures of the loot sacks, by rarity.</summary>
    public IReadOnlyList<UiSprite> sacks { get; set; } = [];

    public UiLabel rewards { get; set; } = null!;

    /// <summary>Shows the rewards for new levels that the player hasn't seen yet, if any.</summary>
    public void Show()
    {
        if (XPInfoManager.VGoodsRewardedFromLevelUP.Count == 0) return;
        (dialog ??= Object.Require<Dialog>()).Show();
        level.Text = PlayerData.LevelGet().ToString(GameCulture.Numbers);
        text.Text = World.Localisation.Format("levelUp.text", PlayerData.LevelGet());
        ShowSacks();
        // Trim first, or a line break at the end would become a stray comma.
        rewards.Text = XPInfoManager.GetModalText().TrimEnd().Replace("\n", ", ", StringComparison.Ordinal);
        SimpleSoundManager.Play(CommonSounds.LEVEL_UP);
        MyTween.ScaleFrom(star, new(0.3f), 0.5f, ease: MyTween.Ease.OutBack);
    }

    /// <summary>
    /// Relies on Show having set the dialog field.
    /// </summary>
    public void OnOkButtonMsg() => dialog!.ClosedByPlayerMsg();

    private void ShowSacks()
    {
        var owned = XPInfoManager.VGoodsRewardedFromLevelUP;
        // A rarity gets one picture if its code is among the rewards, whatever the amount.
        for (var rarity = RarityType.Common; rarity < RarityType.Max; rarity++)
            sacks[(int)rarity].Object.IsActive = owned.ContainsKey(SackDataBase.ProduceShortCode(rarity.ToString()));
        var shown = sacks.Where(static sack => sack.Object.IsActive).ToList();
        // Centre the visible sacks around x = 0: two stand at -65 and 65, three at -130, 0 and
        // 130.
        foreach (var (index, sack) in shown.Index())
            sack.Object.LocalPosition = sack.Object.LocalPosition with { X = LevelUpDialogLook.SackStep * (index - ((shown.Count - 1) / 2f)) };
    }
}
