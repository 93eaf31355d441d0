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
    private const int SeatsAtOnce = 200;

    private readonly HashSet<Seat> written = [];

    /// <summary>Until it shows whose fault that was.</summary>
    private readonly List<LostSeat> lost = [];

    protected override async Task Go(CancellationToken stoppingToken)
    {
        var taken = visitors.Seats;
        lost.AddRange(visitors.TakeLost());
        // Those whom it sends home have not got up.
        if (house.IsClosing) return;
        if (database.IsShared) await Write([""], (transaction, _) => house.SignOfLife(transaction));
        var fresh = taken.Except(written).ToArray();
        await Write(fresh, (transaction, seat) => Note(transaction, seat, house.Name));
        written.UnionWith(fresh);
        if (visitors.AreInDoubt) return;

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

    private void Note(Transaction transaction, Seat seat, string house) => transaction.Run(
        "INSERT INTO seats (account_id, room, house, taken_at) VALUES (@AccountId, @Room, @house, @now) ON CONFLICT (account_id, room) DO UPDATE SET house = @house",
        new { seat.AccountId, seat.Room, house, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });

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
