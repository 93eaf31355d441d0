using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <summary>A reward that can be claimed again some time after the last claim.</summary>
public abstract class AbstractTimeBasedEvent : AbstractBackendRequset
{
    /// <summary>When the reward can be claimed again, by this machine's clock; null if no earlier claim is known.</summary>
    public DateTime? nextClaimDate { get; set; }

    public TimeSpan? TimeLeftToClaim => nextClaimDate - World.Current.Clock.LocalNow;

    public bool CanClaim => TimeLeftToClaim is { } left ? left < TimeSpan.Zero : HxServerManager.Instance.HasFinishedLoadingPlayerData;

    /// <param name="lastClaim">When the player last claimed the reward, in milliseconds since 1970; null if never.</param>
    public void Init(long? lastClaim)
    {
        if (lastClaim is not { } ticks) return;
        nextClaimDate = BackendManagerTimeBasedEventHandler.ConvertServerTicksToLocalTime(ticks).AddMinutes(GameConstants.TIME_TO_NEXT_REWARD);
        HxDebug.LogSF("Next Claim: {0}", nextClaimDate);
    }

    public abstract void Claim();
}
