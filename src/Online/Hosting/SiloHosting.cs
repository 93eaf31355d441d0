using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Hosting;

/// <summary>Adds the grains to the service.</summary>
internal static class SiloHosting
{
    public static void AddSilo(this WebApplicationBuilder builder)
    {
        var before = builder.Services.ToHashSet();
        builder.UseOrleans(silo => silo.UseLocalhostClustering(FreePort(), gatewayPort: 0));

        // Orleans would hold back the web server until it has started: Silo starts it instead.
        var parts = builder.Services
            .Where(service => service.ServiceType == typeof(IHostedService) && !before.Contains(service)).ToList();
        foreach (var part in parts)
            builder.Services.Remove(part);
        builder.Services.AddSingleton(services => new Silo(services, parts));
        builder.Services.AddHostedService(services => services.GetRequiredService<Silo>());
        builder.Services.Configure<HubOptions>(hubs => hubs.AddFilter<SiloHubFilter>());
    }

    /// <summary>Several services run side by side on one machine: games, tests.</summary>
    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
