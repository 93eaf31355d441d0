using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes down who sits in which room. Whoever gets up, or loses the line, is struck out; but nobody is by the end of a machine, however that comes, or
/// by a silence that has broken all lines: those players have their bets back. A game that is the service has no line in it, or its player could
/// end a hand by ending the game.
/// </summary>
internal sealed class SeatBook(Visitors visitors, House house, Database database, Clerks clerks, TimeProvider clock, ILogger<SeatBook> logger)
    : Rounds(TimeSpan.FromSeconds(2), logger, visitors.Losses)
{
    // Players who change their balance wait for as long as this takes.
    internal const int SeatsAtOnce = 200;

    /// <summary>By then whoever sat there over a machine that is lost has asked for the bet.</summary>
    private static readonly TimeSpan TimeToAsk = TimeSpan.FromMinutes(1);

    private readonly HashSet<Seat> written = [];

    /// <summary>Until all of them are written down, also if the storage fails.</summary>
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
        // All at once, or the first to go would seem to be the only one.
        if (visitors.AreInDoubt) return;
        lost.AddRange(visitors.TakeLost());
        // Those whom it sends home have not got up.
        if (house.IsClosing) return;

        // One player alone could have cut the own line when a bot was about to win.
        var hasSilenceBrokenAll = !visitors.HaveOutlivedSilence && lost.Where(static each => each.IsSilenced).DistinctBy(static each => each.Seat.AccountId).Count() > 1;
        var guests = lost.Where(static each => each.IsOfGuest).ToLookup(each => each.IsRoomLost || (each.IsSilenced && hasSilenceBrokenAll));
        // Their tables have gone on without them: what they have there depends on what has arrived.
        await Write(guests[false].Select(static each => each.End), NoteWords);
        var fallen = guests[true].Select(static each => each.Seat).ToArray();
        await Write(fallen, (transaction, seat) => Note(transaction, seat, House.Fallen));
        // Some may sit there again.
        written.ExceptWith(fallen.Except(taken));
        lost.Clear();
        var gone = written.Except(taken).ToArray();
        await Write(gone, (transaction, seat) => transaction.Run(
            "DELETE FROM seats WHERE account_id = @AccountId AND room = @Room AND house = @Name", new { seat.AccountId, seat.Room, house.Name }));
        written.ExceptWith(gone);
    }

    /// <summary>
    /// Who is back over this machine may have been there over another, which has still to notice that the line is dead. Until it does, the seat stands there
    /// under its name: so nobody takes the bet that was left for lost.
    /// </summary>
    /// <returns>Whether the seat is this machine's to note.</returns>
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
