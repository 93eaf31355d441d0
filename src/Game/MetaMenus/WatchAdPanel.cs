using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Offers free chips for watching an advert. Hidden where there are no adverts.</summary>
public abstract class WatchAdPanel : Component
{
    public UiButton claimButton { get; set; } = null!;

    /// <summary>The text in place of <see cref="claimButton"/> until the next advert is available.</summary>
    public UiLabel laterLabel { get; set; } = null!;

    public UiLabel amountLabel { get; set; } = null!;

    private static int Reward => GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT;

    public abstract void OnWatchAdButtonMsg();

    /// <param name="isBroke">Whether the player couldn't pay for any seat. If so, the advert just watched doesn't count towards the hourly limit.</param>
    protected static void Pay(bool isBroke) => PlayerData.currency.chips?.TryModifyVisualAndServer(Reward, static isPaid =>
    {
        AdManager.InstanceIfAny?.OnPaid(isPaid);
        if (!isPaid) NotificationBanner.Say("freeChips.later");
    }, isBroke ? AbstractValueData.Reason : AccountEvents.HourlyAdvert);

    protected override void OnEnable()
    {
        if (AdManager.InstanceIfAny is not { HasAdProvider: true } || Reward <= 0) Object.IsActive = false;
        else amountLabel.Text = Reward.ToString("n0", GameCulture.Numbers);
    }

    protected override void OnUpdate()
    {
        var adverts = AdManager.Instance;
        if (adverts.IsAdActive) return;
        var isThere = adverts.IsAdAvailableRewarded();
        claimButton.Object.IsActive = claimButton.Enabled = isThere;
        laterLabel.Object.IsActive = !isThere;
    }
}
