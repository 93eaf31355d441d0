namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The offer of an advert in a window of its own. If the player can't pay for any seat and there is a store, its packs of chips open behind the advert.
/// </summary>
public sealed class WatchAdPanelChipReminder : WatchAdPanel
{
    /// <summary>The window with the offer, which closes when the player accepts it.</summary>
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
