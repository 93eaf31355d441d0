using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Makes sure that the service pays for one advert an hour. The game forgets the last one when its player logs out.</summary>
internal static class HourlyAdvert
{
    /// <summary>Clearly less than the hour that the game waits, by another clock. The tuning tables can change the game's hour, but not this.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(50);

    /// <summary>The ledger can only be searched by request id. Under this one, which no game sends, it has a line of 0 chips for each advert.</summary>
    private static readonly Guid Mark = new("5e1f0c52-8f0b-4c1e-9b56-0d7a4f3c2e91");

    /// <summary>Notes a paid advert, or refuses it if it comes too soon after the last.</summary>
    public static void Note(AccountWork work)
    {
        // If the clock was ahead at the last advert, and has been put right, the player needn't wait until that time.
        var paid = work.Transaction.First<int>(
            "SELECT COUNT(*) FROM ledger WHERE account_id = @AccountId AND request_id = @request AND ABS(booked_at - @Ticks) < @pause",
            new { work.AccountId, work.Ticks, request = Mark.ToString("N"), pause = (long)Pause.TotalMilliseconds });
        if (paid > 0) throw new RefusedException(AccountErrors.State, "The house has just paid for an advert.");
        Wallet.Note(work with { RequestId = Mark }, AccountEvents.HourlyAdvert);
    }
}
