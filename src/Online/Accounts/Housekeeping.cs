using Faceoff.Online.Economy;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Looks once a minute whether a week has ended, and throws away what nobody can ask for any more.</summary>
internal sealed class Housekeeping(
    WeekChange weeks, MessageDelivery delivery, Database database, TimeProvider clock, ILogger<Housekeeping> logger) : BackgroundService
{
    private static readonly TimeSpan LongestMemory = TimeSpan.FromDays(400);

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(TimeSpan.FromMinutes(1));
        do
        {
            try
            {
                foreach (var accountId in weeks.Apply(clock.GetUtcNow()))
                    await delivery.Deliver(accountId);
                Forget();
            }
            catch (Exception exception)
            {
                logger.LogError(exception, "The change of the week failed; it is tried again in a minute.");
            }
        }
        while (await timer.WaitForNextTickAsync(stoppingToken));
    }

    /// <summary>A game that was switched off for a year may still repeat a request; after that its answer is forgotten.</summary>
    private void Forget()
    {
        var now = clock.GetUtcNow();
        using var transaction = database.Begin();
        transaction.Run("DELETE FROM answers WHERE answered_at < @oldest", new { oldest = (now - LongestMemory).ToUnixTimeMilliseconds() });
        transaction.Run("DELETE FROM messages WHERE valid_until < @now", new { now = now.ToUnixTimeMilliseconds() });
        transaction.Commit();
    }
}
