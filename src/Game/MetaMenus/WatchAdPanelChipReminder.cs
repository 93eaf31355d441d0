namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Offers free chips for an advert, in <see cref="FreeChipsDialog"/>. After the advert, a player who can't pay for any seat finds the chip store open.
/// </summary>
public sealed class WatchAdPanelChipReminder : WatchAdPanel
{
    /// <summary>The dialog that offers free chips. It closes when the player accepts.</summary>
    public Dialog reminder { get; set; } = null!;

    private static ScreenBase buyChipsDialog => Interface.Get<BuyChipsDialog>().ScreenBase;

    public override void OnWatchAdButtonMsg()
    {
        var isBroke = AdProviderEngine.IsBroke;
        claimButton.Enabled = false;
        AdManager.Instance.onAdFinished += () => Pay(isBroke);
        AdManager.Instance.WatchAdRewarded();
        reminder.ClosedByPlayerMsg();
        if (!isBroke || !IAPShop.Instance.purchaser.IsInitialized) return;
        MyTween.WaitForAFrame(CoroutineRunner.Instance, () => buyChipsDialog.Show(() => claimButton.Enabled = true));
    }
}
