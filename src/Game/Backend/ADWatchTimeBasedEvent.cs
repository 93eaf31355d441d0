/*
 * Asks the service to book the advert reward, and goes on only once it has agreed: the waiting
 * time starts, then chips and gold are requested separately.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The reward for watching an advert.</summary>
public sealed class ADWatchTimeBasedEvent : AbstractTimeBasedEvent
{
    public override void Claim() => Send(Durable(AccountEvents.ClaimAdvert), "Claim Watch AD", isClaimed =>
    {
        if (!isClaimed) return;
        // Uses the same local clock that TimeLeftToClaim subtracts from this date.
        nextClaimDate = World.Current.Clock.LocalNow.AddMinutes(GameConstants.TIME_TO_NEXT_REWARD);
        PlayerData.currency.chips?.TryModifyVisualAndServer(GameConstants.WATCH_REWARDED_AD_FREE_CHIP_AMOUNT);
        PlayerData.currency.gold?.TryModifyVisualAndServer(GameConstants.WATCH_REWARDED_AD_FREE_GOLD_AMOUNT);
        LocalNotificationsManager.Instance.ReSetUpLocalNotificationsForIOS();
    });
}
