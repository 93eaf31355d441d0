using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Rooms;

/// <summary>Adds the rooms to the service. The caller must also add an <see cref="ISessionTokens"/>.</summary>
public static class RoomHosting
{
    public static void AddRooms(this IServiceCollection services, RoomSettings settings)
    {
        services.AddSingleton(settings).AddSingleton<RoomPost>().AddSingleton<RoomEntrance>().AddSingleton<Payments>();
        services.AddHostedService<Doorkeeper>();
    }

    /// <summary>Adds rooms that all run in this process.</summary>
    public static void AddRoomHall(this IServiceCollection services)
    {
        services.AddSingleton(static at => new RoomHall(
            at.GetRequiredService<RoomPost>().Send, at.GetRequiredService<TimeProvider>(), at.GetRequiredService<RoomSettings>(), at.GetRequiredService<Payments>(),
            at.GetRequiredService<AddressLimits>().Members));
        services.AddSingleton<IRoomHosts>(static at => at.GetRequiredService<RoomHall>()).AddHostedService<RoomClock>();
    }

    /// <summary>Lets games in other processes reach the rooms.</summary>
    public static void AddRoomHub(this IServiceCollection services)
    {
        services.AddSingleton<RoomLines>().AddSingleton<HubLifetimeManager<RoomHub>>(static at => at.GetRequiredService<RoomLines>());
        services.AddSignalR().AddHubOptions<RoomHub>(static hub =>
        {
            hub.SupportedProtocols = ["messagepack"];
            hub.KeepAliveInterval = RoomHubNames.SignOfLife;
            hub.ClientTimeoutInterval = RoomHubNames.LongestSilence;
            hub.StatefulReconnectBufferSize = RoomHubNames.UnconfirmedBytes;
            // The longest message, and the bytes that the transport adds.
            hub.MaximumReceiveMessageSize = RoomMessage.MaxBytes + 256;
        });
    }

    public static void MapRooms(this IEndpointRouteBuilder app) =>
        app.MapGameHub<RoomHub>(RoomHubNames.Path, app.ServiceProvider.GetRequiredService<AddressLimits>().RoomLines, RoomHubNames.UnconfirmedBytes);
}
