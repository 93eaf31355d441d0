using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Abstractions;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The way to the room service over the network.</summary>
public sealed class SignalRRoomNetwork : IRoomNetwork
{
    private readonly Uri address;
    private readonly ILogger logger;

    /// <param name="baseAddress">The root of the service. Anything but this machine needs https: the connection carries the session token.</param>
    public SignalRRoomNetwork(Uri baseAddress, ILogger? logger = null)
    {
        if (!baseAddress.IsLoopback && baseAddress.Scheme != Uri.UriSchemeHttps)
            throw new ArgumentException($"{baseAddress} is another machine: it needs https.", nameof(baseAddress));
        address = WireProtocol.HubAt(baseAddress, RoomHubNames.Path);
        this.logger = logger ?? NullLogger.Instance;
    }

    public string Protocol => "WebSockets";

    public IRoomConnection Connect(TimeSpan patience)
    {
        var wayBack = new WayBack();
        var builder = new HubConnectionBuilder()
            .WithUrl(address, HttpTransportType.WebSockets, options => options.WebSocketFactory = wayBack.Open)
            .AddMessagePackProtocol()
            // A break of a few seconds then goes unnoticed, with nothing lost.
            .WithStatefulReconnect()
            .WithKeepAliveInterval(RoomHubNames.SignOfLife)
            .WithServerTimeout(RoomHubNames.LongestSilence);
        builder.Services.Configure<HubConnectionOptions>(options => options.StatefulReconnectBufferSize = RoomHubNames.UnconfirmedBytes);
        return new RoomConnection(new SignalRRoomLine(builder.Build(), wayBack), patience, logger);
    }
}
