using System.Buffers;
using System.Net;
using System.Net.Http.Json;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Bench.Rooms;

/// <summary>A connection for attacks: it can send what no game sends, and need not read the service's messages.</summary>
internal sealed class StrangerLine : IInvocationBinder, IDisposable
{
    private static readonly MessagePackHubProtocol Protocol = new();

    private readonly ClientWebSocket socket = new();
    private byte[] heard = [];
    private bool isGreeted;

    public bool IsOpen => socket.State == WebSocketState.Open;

    /// <summary>Returns a handler that connects from this local IP address. The service has separate limits for each address.</summary>
    public static SocketsHttpHandler From(string address) => new()
    {
        MaxConnectionsPerServer = int.MaxValue,
        SslOptions = new SslClientAuthenticationOptions { RemoteCertificateValidationCallback = static (_, _, _, _) => true },
        ConnectCallback = async (context, end) =>
        {
            var line = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveBufferSize = 16 * 1024 };
            try
            {
                line.Bind(new IPEndPoint(IPAddress.Parse(address), 0));
                await line.ConnectAsync(IPAddress.Loopback, context.DnsEndPoint.Port, end);
                return new NetworkStream(line, ownsSocket: true);
            }
            catch
            {
                line.Dispose();
                throw;
            }
        },
    };

    /// <param name="way">The HTTP client that connects from the wanted IP address.</param>
    /// <param name="path">The hub's path, with the connection's token if the connection can be resumed.</param>
    public static async Task<StrangerLine> Open(Uri service, string path, HttpMessageInvoker way, Version? http = null)
    {
        var line = new StrangerLine();
        try
        {
            (line.socket.Options.HttpVersion, line.socket.Options.HttpVersionPolicy) = (http ?? HttpVersion.Version11, HttpVersionPolicy.RequestVersionOrLower);
            await line.socket.ConnectAsync(new Uri("wss" + new Uri(service, path).AbsoluteUri["https".Length..]), way, CancellationToken.None);
            return line;
        }
        catch
        {
            line.Dispose();
            throw;
        }
    }

    /// <summary>Opens a line to the rooms for an account.</summary>
    public static async Task<StrangerLine> SignIn(Uri service, Crowd.Account account, params RoomMessage[] words)
    {
        var line = await Open(service, RoomHubNames.Path, account.Way);
        await line.Greet();
        foreach (var word in words.Prepend(new SignIn(account.Token, "128"))) await line.Say(word);
        return line;
    }

    /// <summary>Returns a token to open a connection to the rooms, and to resume the connection after it breaks.</summary>
    public static async Task<string> Negotiate(Uri service, HttpMessageInvoker way)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(service, $"{RoomHubNames.Path}/negotiate?negotiateVersion=1&useStatefulReconnect=true"));
        using var answer = await way.SendAsync(request, CancellationToken.None);
        return (await answer.EnsureSuccessStatusCode().Content.ReadFromJsonAsync<JsonObject>())!["connectionToken"]!.GetValue<string>();
    }

    /// <summary>The session token of a new account.</summary>
    public static async Task<string> Account(Uri service, HttpMessageInvoker way)
    {
        using var line = await Open(service, AccountHubNames.Path, way);
        await line.Greet();
        var newcomer = JsonSerializer.Serialize(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }, AccountJson.Default.AccountRequest);
        await line.Write(Protocol.GetMessageBytes(new InvocationMessage("1", AccountHubNames.Send, [newcomer])));
        return new AccountReply(await line.Hear(static message => (message as CompletionMessage)?.Result as string)).AuthToken;
    }

    /// <param name="version">The protocol version. Connections can be resumed from version 2 on.</param>
    public Task Greet(int version = 1) => Write(Encoding.UTF8.GetBytes($$"""{"protocol":"messagepack","version":{{version}}}""" + '\u001e'));

    public Task Say(RoomMessage message) => Say(RoomHubNames.Send, message.ToBytes());

    public Task Say(string method, object word) => Write(Protocol.GetMessageBytes(new InvocationMessage(method, [word])));

    public Task Ping() => Write(Protocol.GetMessageBytes(PingMessage.Instance));

    /// <summary>Listens until the room has said something of this kind.</summary>
    public Task<T> Hear<T>()
        where T : RoomMessage => Hear(static message => message is InvocationMessage { Arguments: [byte[] bytes] } ? RoomMessage.FromBytes(bytes) as T : null);

    /// <summary>Goes without a word, as if the network had broken.</summary>
    public void Dispose()
    {
        socket.Abort();
        socket.Dispose();
    }

    private async Task<T> Hear<T>(Func<HubMessage, T?> find)
        where T : class
    {
        var buffer = new byte[64 * 1024];
        while (true)
        {
            var unread = new ReadOnlySequence<byte>(heard);
            if (!isGreeted) isGreeted = HandshakeProtocol.TryParseResponseMessage(ref unread, out _);
            while (isGreeted && Protocol.TryParseMessage(ref unread, this, out var message))
            {
                if (find(message) is not { } found) continue;
                heard = unread.ToArray();
                return found;
            }

            var length = (await socket.ReceiveAsync(buffer, CancellationToken.None)).Count;
            if (socket.State != WebSocketState.Open) throw new IOException("The service has hung up.");
            heard = [.. unread.ToArray(), .. buffer.AsSpan(0, length)];
        }
    }

    private Task Write(ReadOnlyMemory<byte> bytes) => socket.SendAsync(bytes, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None).AsTask();

    Type IInvocationBinder.GetReturnType(string invocationId) => typeof(string);

    IReadOnlyList<Type> IInvocationBinder.GetParameterTypes(string methodName) => [typeof(byte[])];

    Type IInvocationBinder.GetStreamItemType(string streamId) => typeof(string);
}
