using System.Net.Sockets;

namespace Faceoff.Online.Protocol;

/// <summary>
/// Makes every failed request throw an <see cref="HttpRequestException"/>. <see cref="HttpClient"/> alone throws a <see cref="SocketException"/> if the service
/// closes the connection at the very moment in which it is opened.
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
