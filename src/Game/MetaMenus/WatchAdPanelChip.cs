/*
 * Plays a rewarded advert on a tap and pays only if it finishes.
 */
namespace Faceoff.GameCore.MetaMenus;

/// <summary>The offer of free chips in the shop.</summary>
public sealed class WatchAdPanelChip : WatchAdPanel
{
    public override void OnWatchAdButtonMsg()
    {
        // Read at the tap, so that Pay picks its reason by the player's state before the advert.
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
