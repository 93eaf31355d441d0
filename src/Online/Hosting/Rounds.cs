using System.Data.Common;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>Something that the service sees to again and again, also after it has failed once.</summary>
/// <param name="news">Ends the pause early, but for what has just failed.</param>
internal abstract class Rounds(TimeSpan pause, ILogger logger, Bell? news = null) : BackgroundService
{
    private readonly Bell news = news ?? new();

    /// <summary>One round, for whoever has a clock of his or her own.</summary>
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
                // What fails every time needs telling once, and what is wrong with the storage, no call stack.
                if (!hasFailed) logger.LogError(exception is DbException ? null : exception, "{Rounds} failed, and goes on next time: {Reason}", GetType().Name, exception.Message);
                hasFailed = true;
            }
        }

        Task Rest() => hasFailed ? Task.Delay(pause, stoppingToken) : news.Wait(stoppingToken, pause);
    }
}
