using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Orleans.Configuration;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Joins the service to others that share its database: together they are one.</summary>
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
                // A lost machine is noticed as soon as a lost player.
                (membership.ProbeTimeout, membership.NumMissedProbesLimit) = (TimeSpan.FromSeconds(2), 3);
                // One that the others have given up, as it stood still, has to see that for itself, and ends.
                membership.TableRefreshTimeout = TimeSpan.FromSeconds(5);
            });
            silo.Services.AddOptions<SiloOptions>().Configure<House>(static (machine, house) => machine.SiloName = house.Name);
            // It puts itself together again when a machine is lost; the usual one ends the rooms that were listed there, wherever they are.
#pragma warning disable ORLEANSEXP003
            silo.AddDistributedGrainDirectory();
#pragma warning restore ORLEANSEXP003
            silo.AddGrainService<PostOffice>();
        });
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Error).AddFilter(typeof(PostOffice).FullName, LogLevel.Warning);
        builder.Services.AddSingleton<PostOffices>().AddSingleton<ClusterPost>().AddSingleton<IRoomHosts, RoomGrains>().AddHostedService<MachineWatch>();
    }

    /// <summary>
    /// The same one each time the service starts: by it the others know that the one that crashed is back. Else, after all have crashed, they would
    /// wait for minutes for those that were there before.
    /// </summary>
    private static int Port(IPEndPoint address, int playersPort) => (address.Port, playersPort) switch
    {
        (0, 0 or IPEndPoint.MaxPort) => FreePort(address.Address),
        (0, _) => playersPort + 1,
        _ => address.Port,
    };

    /// <summary>Outgoing connections get ports from 32,768 on: a lower one is still free when the service opens it.</summary>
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
                // The next one.
            }
        }
    }
}
