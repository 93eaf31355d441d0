namespace Faceoff.GameCore.MetaMenus;

/// <summary>The panel in the shop that offers free chips for watching an advert.</summary>
public sealed class WatchAdPanelChip : WatchAdPanel
{
    public override void OnWatchAdButtonMsg()
    {
        var isBroke = AdProviderEngine.IsBroke;
        claimButton.Enabled = false;
        var adverts = AdManager.Instance;
        adverts.onAdFinished += () =>
        {
            claimButton.Enabled = true;
            Pay(isBroke);
        };
        adverts.onAdFailed += () => claimButton.Enabled = true;
        adverts.onAdSkipped += () => claimButton.Enabled = true;
        adverts.WatchAdRewarded();
    }
}
