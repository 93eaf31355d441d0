namespace Faceoff.Online.Hosting;

/// <summary>Something that the service sees to again and again, also after it has failed once.</summary>
internal abstract class Rounds(TimeSpan pause, ILogger logger) : BackgroundService
{
    protected abstract Task Go(CancellationToken stoppingToken);

    protected sealed override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        while (true)
        {
            try
            {
                await Go(stoppingToken);
            }
            catch (Exception exception) when (!stoppingToken.IsCancellationRequested)
            {
                logger.LogError(exception, "{Rounds} failed, and goes on next time.", GetType().Name);
            }

            await Task.Delay(pause, stoppingToken);
        }
    }
}
