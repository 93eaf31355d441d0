using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The way to the room service over the network.</summary>
public sealed class SignalRRoomNetwork : IRoomNetwork
{
    private readonly Uri address;

    /// <param name="baseAddress">The root of the service. Anything but this machine needs https: the connection carries the session token.</param>
    public SignalRRoomNetwork(Uri baseAddress)
    {
        if (!baseAddress.IsLoopback && baseAddress.Scheme != Uri.UriSchemeHttps)
            throw new ArgumentException($"{baseAddress} is another machine: it needs https.", nameof(baseAddress));
        address = WebPages.At(baseAddress, RoomHubNames.Path);
    }

    public string Protocol => "WebSockets";

    public IRoomConnection Connect(TimeSpan patience)
    {
        var hub = new HubConnectionBuilder()
            .WithUrl(address, Microsoft.AspNetCore.Http.Connections.HttpTransportType.WebSockets)
            .AddMessagePackProtocol()
            // A break of a few seconds then goes unnoticed, with nothing lost.
            .WithStatefulReconnect()
            .WithKeepAliveInterval(TimeSpan.FromSeconds(2))
            .WithServerTimeout(TimeSpan.FromSeconds(10))
            .Build();
        return new SignalRRoomConnection(hub, patience);
    }
}
