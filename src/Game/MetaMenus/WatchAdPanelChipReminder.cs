namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The same offer in a window of its own. While somebody watches the advert who can't pay for a seat, the packs of chips are laid out below it if there
/// is a store.
/// </summary>
public sealed class WatchAdPanelChipReminder : WatchAdPanel
{
    /// <summary>The window that the offer stands in; it has done its work when somebody takes it.</summary>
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
