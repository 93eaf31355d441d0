using System.Data.Common;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>A task that the service repeats with pauses, also after a failure.</summary>
/// <param name="news">Ends the pause early, unless the last round has failed.</param>
internal abstract class Rounds(TimeSpan pause, ILogger logger, Bell? news = null) : BackgroundService
{
    private readonly Bell news = news ?? new();

    /// <summary>Does one round, for tests with a clock of their own.</summary>
    internal Task GoOnce() => Go(CancellationToken.None);

    protected abstract Task Go(CancellationToken stoppingToken);

    protected sealed override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        var hasFailed = false;
        for (; !stoppingToken.IsCancellationRequested; await Rest().ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing))
        {
            try
            {
                await Go(stoppingToken);
                hasFailed = false;
            }
            catch (Exception exception)
            {
                // A round that the service's end has broken off has not failed.
                if (stoppingToken.IsCancellationRequested) return;
                // Repeated failures are logged once, and those of the storage without a call stack.
                if (!hasFailed) logger.LogError(exception is DbException ? null : exception, "{Rounds} failed, and goes on next time: {Reason}", GetType().Name, exception.Message);
                hasFailed = true;
            }
        }

        Task Rest() => hasFailed ? Task.Delay(pause, stoppingToken) : news.Wait(stoppingToken, pause);
    }
}
