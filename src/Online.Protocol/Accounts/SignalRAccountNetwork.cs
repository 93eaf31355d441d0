/*
 * Opens a SignalR connection to the account hub, over web sockets only, and hands it out as a Line
 * that sends calls and reports the loss of the connection. Connect builds the hub, whose sockets
 * come from Open, and starts it. Starting and calling both go through Ask, so callers see network
 * failures as one exception type.
 */
using System.Net.WebSockets;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.Http.Connections.Client;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.AspNetCore.SignalR.Protocol;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Connects to the account service over the network.</summary>
internal sealed class SignalRAccountNetwork(Uri service) : IAccountNetwork
{
    /// <summary>
    /// Shared by all connections, so Open must not dispose it. Through HttpLine, web sockets also
    /// get the race between a server's addresses.
    /// </summary>
    private static readonly HttpMessageInvoker Http = new(new HttpLine());

    private readonly Uri address = WireProtocol.HubAt(service, AccountHubNames.Path);

    public async Task<IAccountLine> Connect(Action<string> push, CancellationToken patience)
    {
        // Skipping the negotiation saves a request before the socket opens; SignalR allows this
        // only if web sockets are the sole transport.
        var builder = new HubConnectionBuilder()
            .WithUrl(address, HttpTransportType.WebSockets, static options => (options.SkipNegotiation, options.WebSocketFactory) = (true, Open))
            .WithKeepAliveInterval(AccountHubNames.SignOfLife)
            .WithServerTimeout(AccountHubNames.LongestSilence);
        // The builder has already registered a JSON protocol. The last registration wins, so this
        // one, with its size limit, is used.
        builder.Services.AddSingleton<IHubProtocol>(new BoundedProtocol(new JsonHubProtocol()));
        var hub = builder.Build();
        // Registered before the start, so that a message pushed right after the connection opens
        // finds its handler.
        hub.On(AccountHubNames.Push, push);
        var line = new Line(hub);
        try
        {
            await Ask(hub.StartAsync(patience));
            return line;
        }
        catch
        {
            // Whatever ends the start, also a cancelled patience, the caller gets no line to
            // dispose, so the hub is released here.
            await line.DisposeAsync();
            throw;
        }
    }

    /// <summary>
    /// SignalR owns the socket once it is returned; until then a failed attempt has to dispose it
    /// here.
    /// </summary>
    private static async ValueTask<WebSocket> Open(WebSocketConnectionContext context, CancellationToken patience)
    {
        var socket = new ClientWebSocket();
        try
        {
            await socket.ConnectAsync(context.Uri, Http, patience);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Waits for a call's answer, and turns any network failure into an <see cref="IOException"/>.</summary>
    private static async Task Ask(Task call)
    {
        try
        {
            await call;
        }
        catch (Exception exception) when (exception is HttpRequestException or WebSocketException or HubException)
        {
            // HubException also covers an error that the service reports for a call. Cancellation
            // isn't caught, so callers can tell it from a failure.
            throw new IOException(exception.Message, exception);
        }
    }

    private sealed class Line : IAccountLine
    {
        private readonly HubConnection hub;
        private readonly CancellationTokenSource lost = new();

        public Line(HubConnection hub)
        {
            this.hub = hub;
            // No automatic reconnect is set up, so a closed hub stays closed and Lost is cancelled
            // for good. A new connection needs another Connect.
            hub.Closed += _ => lost.CancelAsync();
        }

        public CancellationToken Lost => lost.Token;

        public Task<bool> Resume(string token, CancellationToken patience) => Call<bool>(AccountHubNames.Resume, token, patience);

        public Task<string> Send(string request, CancellationToken patience) => Call<string>(AccountHubNames.Send, request, patience);

        public ValueTask DisposeAsync() => hub.DisposeAsync();

        private async Task<T> Call<T>(string method, string argument, CancellationToken patience)
        {
            var call = hub.InvokeAsync<T>(method, argument, patience);
            // Ask takes a plain Task and drops the result. The second await returns it at once, as
            // the call has already ended.
            await Ask(call);
            return await call;
        }
    }
}
