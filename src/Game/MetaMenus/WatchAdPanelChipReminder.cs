namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Offers free chips for an advert, in <see cref="FreeChipsDialog"/>. If the player can't pay for any seat, the chip store is open when the advert ends.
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
