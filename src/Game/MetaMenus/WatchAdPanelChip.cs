namespace Faceoff.GameCore.MetaMenus;

/// <summary>The offer in the shop.</summary>
public sealed class WatchAdPanelChip : WatchAdPanel
{
    public override void OnWatchAdButtonMsg()
    {
        claimButton.Enabled = false;
        var adverts = AdManager.Instance;
        adverts.onAdFinished += () =>
        {
            claimButton.Enabled = true;
            Pay();
        };
        adverts.onAdFailed += () => claimButton.Enabled = true;
        adverts.onAdSkipped += () => claimButton.Enabled = true;
        adverts.WatchAdRewarded();
    }
}
