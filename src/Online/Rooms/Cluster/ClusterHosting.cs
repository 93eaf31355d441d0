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
                // A machine that stood still, and was given up by the others, finds that in the table, and ends.
                membership.TableRefreshTimeout = TimeSpan.FromSeconds(5);
            });
            silo.Services.AddOptions<SiloOptions>().Configure<House>(static (machine, house) => machine.SiloName = house.Name);
            // This directory recovers when a machine is lost. The usual one would end the rooms that were listed there, wherever they run.
#pragma warning disable ORLEANSEXP003
            silo.AddDistributedGrainDirectory();
#pragma warning restore ORLEANSEXP003
            silo.AddGrainService<PostOffice>();
        });
        builder.Logging.AddFilter("Orleans", LogLevel.Error).AddFilter("Polly", LogLevel.Error).AddFilter(typeof(PostOffice).FullName, LogLevel.Warning);
        builder.Services.AddSingleton<PostOffices>().AddSingleton<ClusterPost>().AddSingleton<IRoomHosts, RoomGrains>().AddHostedService<MachineWatch>();
    }

    /// <summary>
    /// Returns the same port at each start: by it the others recognise a machine that is back after a crash. Otherwise, if all have crashed, they would wait
    /// minutes for the old ones.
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
