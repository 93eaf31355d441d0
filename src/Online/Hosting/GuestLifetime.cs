namespace Faceoff.Online.Hosting;

/// <summary>
/// Leaves it to the game when the service inside it ends. By itself the service would hear a signal to the process first and take the table
/// from under a game that is still playing.
/// </summary>
internal sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
