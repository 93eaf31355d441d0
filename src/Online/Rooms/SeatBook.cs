using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Writes down who sits in which room. Whoever gets up, or loses the line, is struck out; but nobody is by the end of the service, however that comes:
/// those players have their bets back. The service inside a game keeps no such book, or its player could end a hand by ending the game.
/// </summary>
internal sealed class SeatBook(
    Doorkeeper door, House house, Database database, Clerks clerks, TimeProvider clock, IHostApplicationLifetime service, ILogger<SeatBook> logger)
    : Rounds(TimeSpan.FromSeconds(2), logger)
{
    // Players who change their balance wait for as long as this takes.
    private const int SeatsAtOnce = 200;

    private readonly HashSet<Seat> written = [];

    /// <summary>Whose machine is gone: to be noted, and then left alone.</summary>
    private readonly List<Seat> lost = [];

    public override Task StartAsync(CancellationToken cancellationToken)
    {
        service.ApplicationStopping.Register(() =>
        {
            house.IsClosing = true;
            door.SendAllHome();
        });
        return base.StartAsync(cancellationToken);
    }

    protected override async Task Go(CancellationToken stoppingToken)
    {
        var taken = door.Seats;
        // Those whom it sends home have not got up.
        if (house.IsClosing) return;
        if (database.IsShared) await clerks.Write(() => Write(house.SignOfLife));
        lost.AddRange(door.TakeLostSeats());
        if (lost.Count > 0) await clerks.Write(() => Write(transaction => lost.ForEach(seat => Note(transaction, seat, House.Fallen))));
        taken.ExceptWith(lost);
        written.ExceptWith(lost);
        lost.Clear();
        foreach (var some in taken.Except(written).ToArray().Chunk(SeatsAtOnce))
        {
            await clerks.Write(() => Write(transaction => Array.ForEach(some, seat => Note(transaction, seat, house.Name))));
            written.UnionWith(some);
        }

        foreach (var some in written.Except(taken).ToArray().Chunk(SeatsAtOnce))
        {
            await clerks.Write(() => Write(transaction => Array.ForEach(some, seat => transaction.Run("DELETE FROM seats WHERE account_id = @AccountId AND room = @Room", seat))));
            written.ExceptWith(some);
        }
    }

    private void Note(Transaction transaction, Seat seat, string house) => transaction.Run(
        "INSERT INTO seats (account_id, room, house, taken_at) VALUES (@AccountId, @Room, @house, @now) ON CONFLICT (account_id, room) DO UPDATE SET house = @house",
        new { seat.AccountId, seat.Room, house, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });

    private bool Write(Action<Transaction> step)
    {
        using var transaction = database.Begin("seats");
        step(transaction);
        transaction.Commit();
        return true;
    }
}
