using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Where nobody pays for adverts, the house has a countdown of its own. There is one an hour, and always one for a player who can't sit down
/// anywhere any more.
/// </summary>
public sealed class AdProviderEngine : IAdProvider
{
    private const string LastKey = "lastAdvert";

    /// <summary>What the cheapest seat costs.</summary>
    private const int CheapestSeat = 1000;

    private long lastMinute;

    /// <summary>The last one is over, but its chips are still on their way: whoever was broke seems to be so still.</summary>
    private bool isPaymentDue;

    /// <summary>Whether the player can't pay for any seat. Chips at a table, or on their way home, are not gone.</summary>
    public static bool IsBroke =>
        PlayerData.currency.chips is { serverCachedVal: < CheapestSeat } && TableChips.Instance.Affordable < CheapestSeat
        && GameController.InstanceIfAny is not { pokerTable: not null, LocalPlayer.isBusted: false };

    private static long Minute => DateTimeOffset.UtcNow.ToUnixTimeSeconds() / 60;

    public override void Initialise() =>
        _ = long.TryParse(HxPrefs.Instance.GetString(LastKey), CultureInfo.InvariantCulture, out lastMinute);

    /// <summary>Before the account is there, nobody can be paid.</summary>
    public override bool IsAdAvailableRewarded() =>
        PlayerData.currency.chips is not null && !isPaymentDue && (IsBroke || Math.Abs(Minute - lastMinute) >= GameConstants.TIME_TO_NEXT_REWARD);

    public override void WatchAdRewarded()
    {
        if (!IsAdAvailableRewarded() || IsAdActive) return;
        AdStarted();
        Interface.Get<HouseAdvert>().Play(OnEnd);
    }

    /// <summary>Only an advert that was paid begins a new hour: the service may know of one that this machine has forgotten.</summary>
    public override void OnPaid(bool isPaid)
    {
        isPaymentDue = false;
        if (!isPaid) return;
        lastMinute = Minute;
        HxPrefs.Instance.SetString(LastKey, lastMinute.ToString(CultureInfo.InvariantCulture));
        HxPrefs.Instance.Save();
    }

    /// <summary>The house never interrupts anybody.</summary>
    public override bool IsAdAvailableInterstitial() => false;

    public override void WatchAdInterstitial() { }

    private void OnEnd(bool isSeenToTheEnd)
    {
        if (!isSeenToTheEnd)
        {
            AdSkipped();
            return;
        }

        isPaymentDue = true;
        AdFinished();
    }
}
