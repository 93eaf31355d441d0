using System.Diagnostics;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Once a minute, closes the leaderboards of past weeks, deletes expired data, bars or deletes the accounts that the owner of the service has marked, and
/// delivers messages.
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

    /// <summary>
    /// Repeats a step until nothing is left to do. After each step, pauses for as long as it took, to leave half of the time for players' requests.
    /// </summary>
    private async Task Finish(Func<DateTimeOffset, bool> step, CancellationToken stoppingToken)
    {
        for (var start = Stopwatch.GetTimestamp(); await clerks.Write(() => step(clock.GetUtcNow())); start = Stopwatch.GetTimestamp())
            await Task.Delay(Stopwatch.GetElapsedTime(start), stoppingToken);
    }
}
