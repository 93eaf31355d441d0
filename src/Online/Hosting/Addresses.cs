using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Finds the IP address for which the service limits a client's connections and requests. Empty, for no limits, if only this machine can reach the service.
/// </summary>
internal static class Addresses
{
    public static string Address(this HubCallerContext connection) => connection.GetHttpContext()?.Address() ?? "";

    /// <summary>Returns the client's IP address from the request's features, as other properties can fail while another thread opens the web socket.</summary>
    public static string Address(this HttpContext request)
    {
        var services = request.Features.GetRequiredFeature<IServiceProvidersFeature>().RequestServices;
        return services.GetRequiredService<OnlineSettings>().IsPrivate ? "" : Household(request.Features.GetRequiredFeature<IHttpConnectionFeature>().RemoteIpAddress);
    }

    /// <summary>Returns what all machines of a household share: the whole IPv4 address, or the first half of an IPv6 address.</summary>
    private static string Household(IPAddress? address) => address switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } => address.MapToIPv4().ToString(),
        { AddressFamily: AddressFamily.InterNetworkV6 } => new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]]).ToString(),
        _ => address.ToString(),
    };
}
