using System.Diagnostics;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Once a minute, closes past leaderboards, deletes expired data, bars or deletes accounts that the service's owner has marked, and delivers messages.
/// </summary>
internal sealed class Housekeeping(
    WeekChange weeks, Sweeper sweeper, OwnersOrders orders, MessageDelivery delivery, Clerks clerks, TimeProvider clock, ILogger<Housekeeping> logger)
    : Rounds(TimeSpan.FromMinutes(1), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        await Finish(weeks.Step, stoppingToken);
        await Finish(sweeper.Step, stoppingToken);
        await Finish(orders.Step, stoppingToken);
        await delivery.DeliverAll();
    }

    /// <summary>Repeats a step until nothing is left to do, with pauses that leave half of the time to players' requests.</summary>
    private async Task Finish(Func<DateTimeOffset, bool> step, CancellationToken stoppingToken)
    {
        for (var start = Stopwatch.GetTimestamp(); await clerks.Write(() => step(clock.GetUtcNow())); start = Stopwatch.GetTimestamp())
            await Task.Delay(Stopwatch.GetElapsedTime(start), stoppingToken);
    }
}
