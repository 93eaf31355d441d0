using System.Globalization;

namespace Faceoff.GameCore.Economy;

/// <summary>
/// Shows the game's own advert, a countdown, as nobody pays for real ones. Players can watch one an hour, or at any time if they can't pay for any seat.
/// </summary>
public sealed class AdProviderEngine : IAdProvider
{
    private const string LastKey = "lastAdvert";

    /// <summary>What the cheapest seat costs.</summary>
    private const int CheapestSeat = 1000;

    private long lastMinute;

    /// <summary>Whether the last advert is over, but its chips aren't credited yet. Until then, the player can't watch another one.</summary>
    private bool isPaymentDue;

    /// <summary>Whether the player can't pay for any seat. Chips at a table, or on their way back to the balance, count as well.</summary>
    public static bool IsBroke =>
        PlayerData.currency.chips is { serverCachedVal: < CheapestSeat } && TableChips.Instance.Affordable < CheapestSeat
        && GameController.InstanceIfAny is not { pokerTable: not null, LocalPlayer.isBusted: false };

    private static long Minute => DateTimeOffset.UtcNow.ToUnixTimeSeconds() / 60;

    public override void Initialise() =>
        _ = long.TryParse(HxPrefs.Instance.GetString(LastKey), CultureInfo.InvariantCulture, out lastMinute);

    /// <summary>False before the account is loaded, as no reward could be paid.</summary>
    public override bool IsAdAvailableRewarded() =>
        PlayerData.currency.chips is not null && !isPaymentDue && (IsBroke || Math.Abs(Minute - lastMinute) >= GameConstants.TIME_TO_NEXT_REWARD);

    public override void WatchAdRewarded()
    {
        if (!IsAdAvailableRewarded() || IsAdActive) return;
        AdStarted();
        Interface.Get<HouseAdvert>().Play(OnEnd);
    }

    /// <summary>Begins the hour until the next advert, but only if the player was paid.</summary>
    public override void OnPaid(bool isPaid)
    {
        isPaymentDue = false;
        if (!isPaid) return;
        lastMinute = Minute;
        HxPrefs.Instance.SetString(LastKey, lastMinute.ToString(CultureInfo.InvariantCulture));
        HxPrefs.Instance.Save();
    }

    /// <summary>The game has no adverts that interrupt it.</summary>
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
