namespace Faceoff.Online.Hosting;

/// <summary>
/// Lets the game decide when the web server inside it ends. Otherwise, a signal to the process would end the web server, and with it the table, while the game
/// is still playing.
/// </summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
