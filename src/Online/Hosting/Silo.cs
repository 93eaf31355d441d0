namespace Faceoff.Online.Hosting;

/// <summary>
/// The grains' part of the service. It needs most of a second to start, so it starts beside the web server
/// instead of before it; who needs a grain waits for <see cref="Ready"/>.
/// </summary>
public sealed class Silo(IServiceProvider services, List<ServiceDescriptor> parts) : IHostedLifecycleService
{
    private readonly TaskCompletionSource ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly List<IHostedService> running = [];
    private Task starting = Task.CompletedTask;

    public Task Ready => ready.Task;

    public Task StartedAsync(CancellationToken cancellationToken)
    {
        starting = Task.Run(Start, CancellationToken.None);
        return Task.CompletedTask;
    }

    /// <summary>Last of all: the connections that are closing still have something to tell the grains.</summary>
    public async Task StoppedAsync(CancellationToken cancellationToken)
    {
        await starting;
        foreach (var part in Enumerable.Reverse(running))
            await part.StopAsync(cancellationToken);
    }

    public Task StartingAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StoppingAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    private async Task Start()
    {
        try
        {
            foreach (var part in parts)
            {
                var service = (IHostedService)(part.ImplementationFactory?.Invoke(services)
                    ?? ActivatorUtilities.CreateInstance(services, part.ImplementationType!));
                await service.StartAsync(CancellationToken.None);
                running.Add(service);
            }

            ready.SetResult();
        }
        catch (Exception exception)
        {
            ready.SetException(exception);
            services.GetRequiredService<ILogger<Silo>>().LogCritical(exception, "The grains can't start.");
            services.GetRequiredService<IHostApplicationLifetime>().StopApplication();
        }
    }
}
