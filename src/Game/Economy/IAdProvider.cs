namespace Faceoff.GameCore.Economy;

/// <summary>A source of adverts. Notifications tell how each advert ends.</summary>
public abstract class IAdProvider
{
    /// <summary>Whether an advert is on the screen.</summary>
    public bool IsAdActive { get; private set; }

    public abstract void Initialise();

    /// <summary>Whether there is an advert that the player is rewarded for.</summary>
    public abstract bool IsAdAvailableRewarded();

    public abstract void WatchAdRewarded();

    /// <summary>Called with whether the player was paid for the last advert.</summary>
    public abstract void OnPaid(bool isPaid);

    /// <summary>Whether there is an advert that interrupts the game and pays the player nothing.</summary>
    public abstract bool IsAdAvailableInterstitial();

    public abstract void WatchAdInterstitial();

    protected void AdStarted() => Report(NotificationType.AdStarted, isActive: true);

    protected void AdFinished() => Report(NotificationType.AdFinished, isActive: false);

    protected void AdSkipped() => Report(NotificationType.AdSkipped, isActive: false);

    private void Report(NotificationType outcome, bool isActive)
    {
        HxDebug.Log(outcome.ToString());
        IsAdActive = isActive;
        NotificationCenter.Post(outcome);
    }
}
