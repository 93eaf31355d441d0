namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The panel in <see cref="FreeChipsDialog"/> that offers free chips for watching an advert. If the player can't pay for any seat, the dialog that sells chips
/// opens behind the advert, where there is a store.
/// </summary>
public sealed class WatchAdPanelChipReminder : WatchAdPanel
{
    /// <summary>The dialog that holds the panel. It closes when the player accepts the offer.</summary>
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
