using System.Diagnostics;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Looks once a minute whether a week has ended, and throws away what nobody can ask for any more.</summary>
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

    /// <summary>Leaves the players half of the time at least.</summary>
    private async Task Finish(Func<DateTimeOffset, bool> step, CancellationToken stoppingToken)
    {
        for (var start = Stopwatch.GetTimestamp(); await clerks.Write(() => step(clock.GetUtcNow())); start = Stopwatch.GetTimestamp())
            await Task.Delay(Stopwatch.GetElapsedTime(start), stoppingToken);
    }
}
