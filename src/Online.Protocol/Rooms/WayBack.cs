using System.Net;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http.Connections.Client;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// Opens the web socket of one connection, and opens it again after a break in the network: another Wi-Fi, a router that restarts, a
/// laptop that wakes up. The connection itself outlasts the break, and no message is lost.
/// </summary>
internal sealed class WayBack(HttpMessageHandler handler) : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    private readonly CancellationTokenSource closing = new();
    private readonly HttpMessageInvoker http = new(handler);
    private bool hasBeenOpen;

    /// <summary>Opens the web socket, as the <see cref="HttpConnectionOptions.WebSocketFactory"/>.</summary>
    public async ValueTask<WebSocket> Open(WebSocketConnectionContext context, CancellationToken end)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token, end);
        // After this time the service has given up the connection, too.
        patience.CancelAfter(RoomHubNames.LongestSilence);
        while (true)
        {
            var socket = new ClientWebSocket();
            socket.Options.CollectHttpResponseDetails = true;
            // The system notices a dead connection late. So ping the service after five seconds without data, and wait one second for its answer.
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (TimeSpan.FromSeconds(5), TimeSpan.FromSeconds(1));
            try
            {
                await socket.ConnectAsync(context.Uri, http, patience.Token);
                hasBeenOpen = true;
                return socket;
            }
            // Retry, unless the service no longer knows the connection.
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
}
