using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Rooms;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>
/// One run of the service on one machine. If it ends during a hand, nobody wins the pot: all players get their bets back, except those who were disconnected
/// before.
/// </summary>
public sealed class House(Visitors visitors, HouseLimits limits, Database database, TimeProvider clock)
{
    /// <summary>Replaces the service's id in a seat's database row if the seat was lost because a machine or the network failed.</summary>
    internal const string Fallen = "";

    // The status of a lost machine in the database table cluster_machines.
    private const int Dead = 6;

    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(15);

    internal string Name { get; } = Guid.NewGuid().ToString("N");

    /// <summary>Whether the service is about to end. Then the seats stay in the database, and the next run of the service returns the bets.</summary>
    internal bool IsClosing { get; private set; }

    /// <summary>Disconnects all players, and doesn't wait until they have noticed.</summary>
    internal void Close()
    {
        IsClosing = true;
        visitors.HangUp(static _ => true);
    }

    /// <summary>
    /// Pays back the chips that a disconnected player has left at a table. If the service ended during the hand or the tournament, the player also gets back
    /// the bets or the fee.
    /// </summary>
    /// <returns>The number of chips.</returns>
    internal int ReturnStake(AccountWork work, OpenStake stake)
    {
        var words = work.Transaction.First<int?>("DELETE FROM line_ends WHERE line = @Line AND account_id = @AccountId RETURNING words", new { stake.Line, work.AccountId });
        // If the database has no record of the disconnect, the service may have crashed: look for a seat that the player lost in the crash.
        var chips = words is { } passedOn ? stake.ChipsAfter(passedOn) : ClaimFallenSeat(work, stake);
        if (chips == 0) throw new RefusedException(AccountErrors.State, "The table has gone on without the player.");
        limits.CheckCredit(Wallet.Chips, chips);
        Wallet.Change(work, Wallet.Chips, chips, "stake returned");
        return chips;
    }

    /// <returns>The number of chips that the player gets back from the table.</returns>
    /// <exception cref="RefusedException">No chips are due for the seat, or the service can't tell yet.</exception>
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
        // Don't return a tournament's fee to a player who has reconnected and plays on.
        if (isSeated && stake.Line == "") throw new RefusedException(AccountErrors.State, "The player is back at the table.");
        // The player gets the old seat's chips now. To prevent a second payment, delete the seat's row, or use the row for the player's new seat.
        work.Transaction.Run(
            isSeated ? "UPDATE seats SET house = @Name WHERE account_id = @AccountId AND room = @Room" : "DELETE FROM seats WHERE account_id = @AccountId AND room = @Room",
            new { seat.AccountId, seat.Room, Name });
        return stake.ChipsAtEnd(handsToKnow, handsPaid);
    }

    /// <summary>Tells the other machines through the database that this one is still running, unless it is about to end.</summary>
    internal void SignOfLife(Transaction transaction)
    {
        IsClosing |= IsGivenUp(transaction);
        if (IsClosing) return;
        transaction.Run(
            "INSERT INTO houses (name, seen_at) VALUES (@Name, @now) ON CONFLICT (name) DO UPDATE SET seen_at = @now",
            new { Name, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });
    }

    /// <summary>
    /// Whether the other machines count this one as lost, because it didn't answer. Then its tables are over, and the service here has to end.
    /// </summary>
    private bool IsGivenUp(Transaction transaction) =>
        database.IsShared && transaction.First<int>("SELECT COUNT(*) FROM cluster_machines WHERE name = @Name AND status = @Dead", new { Name, Dead }) > 0;
}
