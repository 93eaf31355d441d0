using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Orleans.Configuration;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Connects the service with others that use the same database: together they work as one service.</summary>
internal static class ClusterHosting
{
    public static void JoinCluster(this WebApplicationBuilder builder, OnlineSettings settings)
    {
        builder.UseOrleans(silo =>
        {
            var address = IPEndPoint.Parse(settings.ClusterAddress);
            silo.ConfigureEndpoints(address.Address, Port(address, settings.Uri.Port), gatewayPort: 0, listenOnAnyHostAddress: false);
            silo.Configure<ClusterOptions>(cluster => (cluster.ClusterId, cluster.ServiceId) = (settings.Cluster, "faceoff"));
            silo.UseAdoNetClustering(table => (table.Invariant, table.ConnectionString) = ("Npgsql", settings.Database));
            silo.Configure<ClusterMembershipOptions>(static membership =>
            {
                // Notice a lost machine as quickly as a lost player.
                (membership.ProbeTimeout, membership.NumMissedProbesLimit) = (TimeSpan.FromSeconds(2), 3);
                // Read the list of machines often. If the other machines have marked this one as lost in the list, this one must end soon.
                membership.TableRefreshTimeout = TimeSpan.FromSeconds(5);
            });
            silo.Services.AddOptions<SiloOptions>().Configure<House>(static (machine, house) => machine.SiloName = house.Name);
            // Use a directory of rooms that survives the loss of a machine. In the default one, each machine keeps some entries, which would be lost with it.
#pragma warning disable ORLEANSEXP003
            silo.AddDistributedGrainDirectory();
#pragma warning restore ORLEANSEXP003
            silo.AddGrainService<PostOffice>();
        });
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Error).AddFilter(typeof(PostOffice).FullName, LogLevel.Warning);
        builder.Services.AddSingleton<PostOffices>().AddSingleton<ClusterPost>().AddSingleton<IRoomHosts, RoomGrains>().AddHostedService<MachineWatch>();
    }

    /// <summary>
    /// Returns the port for the other machines of the service. If a crashed machine restarts with the same port, the others know that its last run is over,
    /// and don't wait for it.
    /// </summary>
    private static int Port(IPEndPoint address, int playersPort) => (address.Port, playersPort) switch
    {
        (0, 0 or IPEndPoint.MaxPort) => FreePort(address.Address),
        (0, _) => playersPort + 1,
        _ => address.Port,
    };

    /// <summary>Returns a free port below 32,768: outgoing connections could take a higher one before the service opens it.</summary>
    private static int FreePort(IPAddress address)
    {
        while (true)
        {
            var port = Random.Shared.Next(20_000, 32_768);
            try
            {
                using var probe = new TcpListener(address, port);
                probe.Start();
                return port;
            }
            catch (SocketException taken) when (taken.SocketErrorCode == SocketError.AddressAlreadyInUse)
            {
                // Try the next port.
            }
        }
    }
}
