namespace Faceoff.GameCore.Economy;

/// <summary>Shows the adverts that a machine has. How each one ends, everybody can hear.</summary>
public abstract class IAdProvider
{
    /// <summary>Whether one is on the screen.</summary>
    public bool IsAdActive { get; private set; }

    public abstract void Initialise();

    /// <summary>Whether there is one that the player is rewarded for.</summary>
    public abstract bool IsAdAvailableRewarded();

    public abstract void WatchAdRewarded();

    /// <summary>Hears whether the player was paid for the last one.</summary>
    public abstract void OnPaid(bool isPaid);

    /// <summary>Whether there is one that interrupts the game and pays the player nothing.</summary>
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
