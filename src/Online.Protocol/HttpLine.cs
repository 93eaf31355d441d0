using System.Net.Sockets;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Has every way in which a request fails look alike. <see cref="HttpClient"/> lets a plain <see cref="SocketException"/> through when the other side hangs up
/// in the very moment in which it is reached.
/// </summary>
internal sealed class HttpLine() : DelegatingHandler(new SocketsHttpHandler())
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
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
