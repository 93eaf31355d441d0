using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http.Connections.Client;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// Opens the web socket of one connection, and opens it again when the network is gone for a while: another Wi-Fi, a router that starts anew, a
/// laptop that wakes up. The connection itself lives on meanwhile, and nothing that was said gets lost.
/// </summary>
internal sealed class WayBack : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(250);

    // The system knocks again after one second, and then ever more rarely: a fresh start is heard sooner.
    private static readonly TimeSpan LongestKnock = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource closing = new();
    private readonly HttpMessageInvoker http = new(new SocketsHttpHandler { ConnectCallback = Knock });
    private bool hasBeenOpen;

    /// <summary>For <see cref="HttpConnectionOptions.WebSocketFactory"/>.</summary>
    public async ValueTask<WebSocket> Open(WebSocketConnectionContext context, CancellationToken end)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(closing.Token, end);
        // The service has forgotten the connection by then.
        patience.CancelAfter(RoomHubNames.LongestSilence);
        while (true)
        {
            var socket = new ClientWebSocket();
            socket.Options.CollectHttpResponseDetails = true;
            // A line that has died in silence is given up long before the system notices.
            (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(2));
            try
            {
                await socket.ConnectAsync(context.Uri, http, patience.Token);
                hasBeenOpen = true;
                return socket;
            }
            // A service that doesn't know the connection has ended it, or was started anew.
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

    /// <summary>Nobody wants to go back any more.</summary>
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
