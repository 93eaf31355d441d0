using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>
/// One run of the service, as the players' bets see it. When it ends in the middle of a hand, nobody wins the pot: each gets back what he or she has put
/// in. Whoever has pulled the own plug was gone before, and gets nothing.
/// </summary>
public sealed class House(Visitors visitors, HouseLimits limits, Database database, TimeProvider clock)
{
    /// <summary>Stands in the book of seats for a table that has ended with its machine, or in a silence.</summary>
    internal const string Fallen = "";

    // What the cluster's engine writes down for a machine that is gone.
    private const int Dead = 6;

    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    internal string Name { get; } = Guid.NewGuid().ToString("N");

    /// <summary>The service is about to end. Who sits where is settled; who gets what back, the next one tells.</summary>
    internal bool IsClosing { get; private set; }

    /// <summary>Sends all players home, and need not wait until they have noticed.</summary>
    internal void Close()
    {
        IsClosing = true;
        visitors.HangUp(static _ => true);
    }

    /// <summary>
    /// Pays what a player has left at a table: by what had arrived from there, if the table has gone on without him or her, and all that was put in, if the
    /// end of a house has ended the hand or the tournament.
    /// </summary>
    /// <returns>How much that is.</returns>
    internal int ReturnStake(AccountWork work, OpenStake stake)
    {
        var words = work.Transaction.First<int?>("DELETE FROM line_ends WHERE line = @Line AND account_id = @AccountId RETURNING words", new { stake.Line, work.AccountId });
        // If the house has ended before the line, nobody knows what was still on its way.
        var chips = words is { } passedOn ? stake.ChipsAfter(passedOn) : ClaimFallenSeat(work, stake);
        if (chips == 0) throw new RefusedException(AccountErrors.State, "The table has gone on without the player.");
        limits.CheckCredit(Wallet.Chips, chips);
        Wallet.Change(work, Wallet.Chips, chips, "stake returned");
        return chips;
    }

    /// <returns>What is due for it.</returns>
    /// <exception cref="RefusedException">The seat hasn't ended with its house, or nobody knows yet.</exception>
    private int ClaimFallenSeat(AccountWork work, OpenStake stake)
    {
        var seat = new Seat(work.AccountId, stake.Room);
        var (keeper, handsToKnow, handsPaid) = work.Transaction.First<(string?, int, int)>(
            "SELECT house, hands_to_know, hands_paid FROM seats WHERE account_id = @AccountId AND room = @Room", seat);
        var isSeated = visitors.Holds(seat);
        if (visitors.Remember(stake.Line) || (keeper == Name && (IsClosing || !isSeated || IsGivenUp(work.Transaction))))
            throw new RefusedException(AccountErrors.Busy, "It will show in a moment whether the table goes on.");
        if (keeper is null || keeper == Name) throw new RefusedException(AccountErrors.State, "The table has gone on without the player.");
        var seen = work.Transaction.First<long>("SELECT seen_at FROM houses WHERE name = @keeper", new { keeper });
        if (seen > (work.Now - LongestSilence).ToUnixTimeMilliseconds()) throw new RefusedException(AccountErrors.Busy, "The table's machine may still be there.");
        // A tournament keeps the place: whoever is back there plays on for the prizes.
        if (isSeated && stake.Line == "") throw new RefusedException(AccountErrors.State, "The player is back at the table.");
        // At a cash table, whoever sits there again has a new stake.
        work.Transaction.Run(
            isSeated ? "UPDATE seats SET house = @Name WHERE account_id = @AccountId AND room = @Room" : "DELETE FROM seats WHERE account_id = @AccountId AND room = @Room",
            new { seat.AccountId, seat.Room, Name });
        return stake.ChipsAtEnd(handsToKnow, handsPaid);
    }

    /// <summary>Tells the other machines that this one is there, unless it is about to end.</summary>
    internal void SignOfLife(Transaction transaction)
    {
        IsClosing |= IsGivenUp(transaction);
        if (IsClosing) return;
        transaction.Run(
            "INSERT INTO houses (name, seen_at) VALUES (@Name, @now) ON CONFLICT (name) DO UPDATE SET seen_at = @now",
            new { Name, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });
    }

    /// <summary>This machine has stood still, and the others of its cluster go on without it: what was played there is over. Soon it notices, and ends.</summary>
    private bool IsGivenUp(Transaction transaction) =>
        database.IsShared && transaction.First<int>("SELECT COUNT(*) FROM cluster_machines WHERE name = @Name AND status = @Dead", new { Name, Dead }) > 0;
}
