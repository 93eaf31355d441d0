using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http.Connections.Client;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// Opens the web socket of one connection, and opens it again after a break in the network: another Wi-Fi, a router that restarts, a
/// laptop that wakes up. The connection itself outlasts the break, and no message is lost.
/// </summary>
internal sealed class WayBack : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    // The longest attempt to open a TCP connection. The operating system repeats an unanswered attempt less and less often, so a new one is quicker.
    private static readonly TimeSpan LongestKnock = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource closing = new();
    private readonly HttpMessageInvoker http = new(new SocketsHttpHandler { ConnectCallback = Knock });
    private bool hasBeenOpen;

    /// <summary>Opens the web socket. To be used as a <see cref="HttpConnectionOptions.WebSocketFactory"/>.</summary>
    public async ValueTask<WebSocket> Open(WebSocketConnectionContext context, CancellationToken end)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token, end);
        // After this time the service has given up the connection, too.
        patience.CancelAfter(RoomHubNames.LongestSilence);
        while (true)
        {
            var socket = new ClientWebSocket();
            socket.Options.CollectHttpResponseDetails = true;
            // Pings find a dead connection long before the system notices it.
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(2));
            try
            {
                await socket.ConnectAsync(context.Uri, http, patience.Token);
                hasBeenOpen = true;
                return socket;
            }
            // Retry, unless the service doesn't know the connection any more: it has ended the connection, or was restarted.
            catch (WebSocketException) when (hasBeenOpen && socket.HttpStatusCode != HttpStatusCode.NotFound)
            {
                socket.Dispose();
                await Task.Delay(Pause, patience.Token);
            }
            catch
            {
                socket.Dispose();
                throw;
            }
        }
    }

    /// <summary>Ends all attempts to reconnect.</summary>
    public void Dispose()
    {
        closing.Cancel();
        http.Dispose();
    }

    private static async ValueTask<Stream> Knock(SocketsHttpConnectionContext context, CancellationToken end)
    {
        while (true)
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            using var attempt = CancellationTokenSource.CreateLinkedTokenSource(end);
            attempt.CancelAfter(LongestKnock);
            try
            {
                await socket.ConnectAsync(context.DnsEndPoint, attempt.Token);
                return new NetworkStream(socket, ownsSocket: true);
            }
            catch (OperationCanceledException) when (!end.IsCancellationRequested)
            {
                socket.Dispose();
            }
            catch
            {
                socket.Dispose();
                throw;
            }
        }
    }
}
