using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The house pays for one advert an hour. What the game remembers of the last one is gone when its player logs out.</summary>
internal static class HourlyAdvert
{
    /// <summary>Clearly less than the game's hour, which goes by another clock. The tuning sheet can change that hour, but not this.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(50);

    /// <summary>The ledger is searched by request: under this one, which no game has sent, it has a line of 0 chips for each advert.</summary>
    private static readonly Guid Mark = new("5e1f0c52-8f0b-4c1e-9b56-0d7a4f3c2e91");

    /// <summary>Refuses one that comes too soon after the last.</summary>
    public static void Note(AccountWork work)
    {
        // A clock that was ahead, and has been put right, must not keep the player waiting until then.
        var paid = work.Transaction.First<int>(
            "SELECT COUNT(*) FROM ledger WHERE account_id = @AccountId AND request_id = @request AND ABS(booked_at - @Ticks) < @pause",
            new { work.AccountId, work.Ticks, request = Mark.ToString("N"), pause = (long)Pause.TotalMilliseconds });
        if (paid > 0) throw new RefusedException(AccountErrors.State, "The house has just paid for an advert.");
        Wallet.Note(work with { RequestId = Mark }, AccountEvents.HourlyAdvert);
    }
}
