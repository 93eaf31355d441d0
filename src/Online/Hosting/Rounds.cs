using System.Data.Common;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>A task that the service repeats with pauses, also after a failure.</summary>
/// <param name="news">A signal that ends the pause early, unless the last run has failed.</param>
internal abstract class Rounds(TimeSpan pause, ILogger logger, Bell? news = null) : BackgroundService
{
    private readonly Bell news = news ?? new();

    /// <summary>Runs the repeated task once, for tests.</summary>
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
                // If the service is ending, the exception is no failure.
                if (stoppingToken.IsCancellationRequested) return;
                // Of several failures in a row, log only the first. Log a database error without its call stack.
                if (!hasFailed) logger.LogError(exception is DbException ? null : exception, "{Rounds} failed, and goes on next time: {Reason}", GetType().Name, exception.Message);
                hasFailed = true;
            }
        }

        Task Rest() => hasFailed ? Task.Delay(pause, stoppingToken) : news.Wait(stoppingToken, pause);
    }
}
