using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.AspNetCore.SignalR.Protocol;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Connects to the room service over the network.</summary>
public sealed class SignalRRoomNetwork(Uri service) : IRoomNetwork
{
    private readonly Uri address = WireProtocol.HubAt(service, RoomHubNames.Path);

    public string Protocol => "WebSockets";

    public IRoomConnection Connect(TimeSpan patience)
    {
        var line = new HttpLine();
        var wayBack = new WayBack(line);
        var builder = new HubConnectionBuilder()
            .WithUrl(address, HttpTransportType.WebSockets, options =>
            {
                // Let the web socket use the negotiation's connection again: on a slow network, opening another one takes seconds.
                options.HttpMessageHandlerFactory = _ => line;
                options.WebSocketFactory = wayBack.Open;
            })
            // The connection survives a few seconds without network, and loses no message.
            .WithStatefulReconnect()
            .WithKeepAliveInterval(RoomHubNames.SignOfLife)
            .WithServerTimeout(RoomHubNames.LongestSilence);
        builder.Services.AddSingleton<IHubProtocol>(new BoundedProtocol(new MessagePackHubProtocol()));
        builder.Services.Configure<HubConnectionOptions>(options => options.StatefulReconnectBufferSize = RoomHubNames.UnconfirmedBytes);
        return new RoomConnection(new SignalRRoomLine(builder.Build(), wayBack), patience);
    }
}
