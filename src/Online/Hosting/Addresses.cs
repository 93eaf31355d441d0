using System.Net;
using Microsoft.AspNetCore.SignalR;

namespace Faceoff.Online.Hosting;

/// <summary>Where connections come from, for limits that hold for each address.</summary>
internal static class Addresses
{
    public static string Address(this HubCallerContext connection) => connection.GetHttpContext()?.Address() ?? "";

    /// <summary>One line to the internet has one address of the old kind, and the first half of a new one.</summary>
    public static string Address(this HttpContext request) => request.Connection.RemoteIpAddress switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } old => old.MapToIPv4().ToString(),
        { AddressFamily: System.Net.Sockets.AddressFamily.InterNetworkV6 } address => new IPAddress([.. address.GetAddressBytes()[..8], .. new byte[8]]).ToString(),
        var address => address.ToString(),
    };
}
