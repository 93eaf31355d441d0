namespace Faceoff.Online.Hosting;

/// <summary>
/// Lets the game decide when the service inside it ends. By itself the service would react to a signal to the process first, and end the table while the game
/// still plays.
/// </summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
