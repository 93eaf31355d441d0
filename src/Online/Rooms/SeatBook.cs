using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Stores in the database who sits in which room: if the service ends, these players get their bets back. Deletes leavers, who get no bet back. Leaves out the
/// player whose game runs the service: he or she could end the service to save a losing bet.
/// </summary>
internal sealed class SeatBook(Visitors visitors, House house, Database database, Clerks clerks, TimeProvider clock, ILogger<SeatBook> logger)
    : Rounds(TimeSpan.FromSeconds(2), logger, visitors.Losses)
{
    // The most rows in one transaction: meanwhile, players who change their balance have to wait.
    internal const int SeatsAtOnce = 200;

    /// <summary>How long the seats of a failed machine aren't overwritten in the database. Its players need these rows to get their bets back.</summary>
    private static readonly TimeSpan TimeToAsk = TimeSpan.FromMinutes(1);

    private readonly HashSet<Seat> written = [];

    /// <summary>Lost seats that have yet to be written to the database. They stay here if that fails.</summary>
    private readonly List<LostSeat> lost = [];

    protected override async Task Go(CancellationToken stoppingToken)
    {
        var taken = visitors.Seats;
        if (database.IsShared) await Write([""], (transaction, _) => house.SignOfLife(transaction));
        var noted = new List<Seat>();
        await Write(taken.Except(written), (transaction, seat) =>
        {
            if (Note(transaction, seat, house.Name)) noted.Add(seat);
        });
        written.UnionWith(noted);
        // After an outage, wait until it is known which connections are broken.
        if (visitors.AreInDoubt) return;
        lost.AddRange(visitors.TakeLost());
        // If the service is ending, keep all seats: they tell its next run who gets bets back.
        if (house.IsClosing) return;

        // If an outage has disconnected all players, they get their bets back. A single disconnected player is no outage, and may only want to save a losing
        // bet.
        var hasSilenceBrokenAll = !visitors.HaveOutlivedSilence && lost.Where(static each => each.IsSilenced).DistinctBy(static each => each.Seat.AccountId).Count() > 1;
        var guests = lost.Where(static each => each.IsOfGuest).ToLookup(each => each.IsRoomLost || (each.IsSilenced && hasSilenceBrokenAll));
        // Store how many messages of each disconnected player have arrived. If the message that announced a bet isn't among them, the player gets the bet back.
        await Write(guests[false].Select(static each => each.End), NoteWords);
        var fallen = guests[true].Select(static each => each.Seat).ToArray();
        await Write(fallen, (transaction, seat) => Note(transaction, seat, House.Fallen));
        // Remove these lost seats from `written`. But keep the seats of reconnected players there: otherwise, the next call of this method would write them
        // again, over the rows that return the players' bets.
        written.ExceptWith(fallen.Except(taken));
        lost.Clear();
        var gone = written.Except(taken).ToArray();
        await Write(gone, (transaction, seat) => transaction.Run(
            "DELETE FROM seats WHERE account_id = @AccountId AND room = @Room AND house = @Name", new { seat.AccountId, seat.Room, house.Name }));
        written.ExceptWith(gone);
    }

    /// <summary>
    /// Writes a seat to the database. A row of another machine is only replaced a minute after that machine has ended: until then, the player may need the row
    /// to get a bet back.
    /// </summary>
    /// <returns>Whether the seat was written.</returns>
    private bool Note(Transaction transaction, Seat seat, string keeper)
    {
        var now = clock.GetUtcNow();
        return transaction.Run(
            """
            INSERT INTO seats (account_id, room, house, taken_at) VALUES (@AccountId, @Room, @keeper, @now)
            ON CONFLICT (account_id, room) DO UPDATE SET house = @keeper
            WHERE seats.house = @Name OR NOT EXISTS (SELECT 1 FROM houses WHERE houses.name = seats.house AND houses.seen_at > @lately)
            """,
            new { seat.AccountId, seat.Room, keeper, house.Name, now = now.ToUnixTimeMilliseconds(), lately = (now - TimeToAsk).ToUnixTimeMilliseconds() }) > 0;
    }

    private void NoteWords(Transaction transaction, LineEnd end) => transaction.Run(
        "INSERT INTO line_ends (line, account_id, words, ended_at) VALUES (@Line, @AccountId, @Words, @now) ON CONFLICT (line) DO NOTHING",
        new { end.Line, end.Seat.AccountId, end.Words, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });

    private async Task Write<T>(IEnumerable<T> all, Action<Transaction, T> step)
    {
        foreach (var some in all.Chunk(SeatsAtOnce))
        {
            await clerks.Write(() =>
            {
                using var transaction = database.Begin("seats");
                foreach (var one in some) step(transaction, one);
                transaction.Commit();
                return true;
            });
        }
    }
}
