using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Limits rewards for adverts to one an hour, as the game's own limit ends when the player logs out.</summary>
internal static class HourlyAdvert
{
    /// <summary>The shortest time between two rewards: less than the hour that the game waits, as the two clocks may differ.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(50);

    /// <summary>Each rewarded advert gets an extra ledger entry with this request id, by which the service finds the last reward.</summary>
    private static readonly Guid Mark = new("5e1f0c52-8f0b-4c1e-9b56-0d7a4f3c2e91");

    /// <summary>Notes a reward for an advert, or refuses it if it comes too soon after the last one.</summary>
    public static void Note(AccountWork work)
    {
        // Ignore an earlier reward whose time lies far in the future: it was noted while the clock was wrong.
        var paid = work.Transaction.First<int>(
            "SELECT COUNT(*) FROM ledger WHERE account_id = @AccountId AND request_id = @request AND ABS(booked_at - @Ticks) < @pause",
            new { work.AccountId, work.Ticks, request = Mark.ToString("N"), pause = (long)Pause.TotalMilliseconds });
        if (paid > 0) throw new RefusedException(AccountErrors.State, "The house has just paid for an advert.");
        Wallet.Note(work with { RequestId = Mark }, AccountEvents.HourlyAdvert);
    }
}
