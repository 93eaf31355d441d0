namespace Faceoff.GameCore.Economy;

/// <summary>
/// Shows adverts, which players watch for chips. The caller first sets the actions for the advert's start and end. The advert's end clears these actions, so
/// that each runs at most once.
/// </summary>
public sealed class AdManager : HxInstanceMB<AdManager>
{
    private const float Darkness = 0.5f;

    private IAdProvider? adProvider;

    public Action? onAdStarted { get; set; }

    /// <summary>Called when the advert was watched to the end.</summary>
    public Action? onAdFinished { get; set; }

    public Action? onAdFailed { get; set; }

    public Action? onAdSkipped { get; set; }

    public bool HasAdProvider => adProvider is not null;

    public bool IsAdActive => adProvider is { IsAdActive: true };

    public bool IsAdAvailableRewarded() => adProvider?.IsAdAvailableRewarded() is true;

    public void WatchAdRewarded() => adProvider?.WatchAdRewarded();

    public void OnPaid(bool isPaid) => adProvider?.OnPaid(isPaid);

    public bool IsAdAvailableInterstitial() => adProvider?.IsAdAvailableInterstitial() is true;

    public void WatchAdInterstitial() => adProvider?.WatchAdInterstitial();

    public void ResetCallbacks() => onAdStarted = onAdFinished = onAdFailed = onAdSkipped = null;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        adProvider = AdProviderFactory.Create();
        adProvider.Initialise();
        this.Hear(NotificationType.AdStarted, OnAdStarted);
        this.Hear(NotificationType.AdFinished, _ => End(onAdFinished));
        this.Hear(NotificationType.AdFailed, _ => End(onAdFailed));
        this.Hear(NotificationType.AdSkipped, _ => End(onAdSkipped));
    }

    private void OnAdStarted(Notification note)
    {
        GameController.InstanceIfAny?.ScreenBlockerShow(Darkness, 0f, null);
        onAdStarted?.Invoke();
    }

    private void End(Action? action)
    {
        GameController.InstanceIfAny?.ScreenBlockerHide(GameController.SCREEN_BLOCKER_FADE_TIME, null);
        ResetCallbacks();
        action?.Invoke();
    }
}
