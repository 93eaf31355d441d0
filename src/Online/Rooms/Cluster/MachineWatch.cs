/*
 * Listens to the cluster's status events from the start of the host until its stop, and logs only
 * the change to Dead.
 */
namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Writes a line to the log when another machine of the cluster is lost.</summary>
internal sealed class MachineWatch(ISiloStatusOracle machines, ILogger<MachineWatch> logger) : IHostedService, ISiloStatusListener
{
    public void SiloStatusChangeNotification(SiloAddress updatedSilo, SiloStatus status)
    {
        // Rooms live in the memory of their machine, so its tables can't be continued elsewhere.
        if (status == SiloStatus.Dead) logger.LogWarning("The machine {Machine} is gone, and its tables with it.", updatedSilo.Endpoint);
    }

    public Task StartAsync(CancellationToken cancellationToken)
    {
        machines.SubscribeToSiloStatusEvents(this);
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken)
    {
        machines.UnSubscribeFromSiloStatusEvents(this);
        return Task.CompletedTask;
    }
}
