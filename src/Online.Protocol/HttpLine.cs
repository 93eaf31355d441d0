using System.Net;
using System.Net.Sockets;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Sends all requests to the service. Turns a <see cref="SocketException"/>, which <see cref="HttpClient"/> sometimes lets through, into an
/// <see cref="HttpRequestException"/>, the type that callers catch when a request fails.
/// </summary>
internal sealed class HttpLine() : DelegatingHandler(new SocketsHttpHandler { ConnectCallback = Addresses.Connect })
{
    private static readonly AddressRace Addresses = new(Dns.GetHostAddressesAsync);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        // Use HTTP/1.1, so that a web socket can use the same connection after this request.
        request.Version = HttpVersion.Version11;
        try
        {
            return await base.SendAsync(request, cancellationToken);
        }
        catch (SocketException exception)
        {
            throw new HttpRequestException(exception.Message, exception);
        }
    }
}
