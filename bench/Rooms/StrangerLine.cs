using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.AspNetCore.SignalR.Protocol;

namespace Faceoff.Bench.Rooms;

/// <summary>A connection that says what no game says, and takes in nothing of the answers.</summary>
internal sealed class StrangerLine : IDisposable
{
    private static readonly MessagePackHubProtocol Protocol = new();

    private readonly ClientWebSocket socket = new();

    public bool IsOpen => socket.State == WebSocketState.Open;

    /// <param name="from">The address that the service sees: as a proxy on its own machine, this program is believed.</param>
    public static async Task<StrangerLine> Open(Uri service, string path, string from)
    {
        var line = new StrangerLine();
        line.socket.Options.SetRequestHeader("X-Forwarded-For", from);
        await line.socket.ConnectAsync(new UriBuilder(service) { Scheme = "ws", Path = path }.Uri, CancellationToken.None);
        await line.Write(Encoding.UTF8.GetBytes("""{"protocol":"messagepack","version":1}""" + '\u001e'));
        return line;
    }

    /// <summary>Opens a line to the rooms for an account.</summary>
    public static async Task<StrangerLine> SignIn(Uri service, Crowd.Account account, params RoomMessage[] words)
    {
        var line = await Open(service, RoomHubNames.Path, account.From);
        foreach (var word in words.Prepend(new SignIn(account.Token, "128"))) await line.Say(word);
        return line;
    }

    /// <summary>The session token of a new account.</summary>
    public static async Task<string> Account(Uri service, string from)
    {
        await using var line = new HubConnectionBuilder().WithUrl(new Uri(service, AccountHubNames.Path), http => http.Headers["X-Forwarded-For"] = from).Build();
        await line.StartAsync();
        var newcomer = JsonSerializer.Serialize(new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() }, AccountJson.Default.AccountRequest);
        return new AccountReply(await line.InvokeAsync<string>(AccountHubNames.Send, newcomer)).AuthToken;
    }

    public Task Say(RoomMessage message) => Say(RoomHubNames.Send, message.ToBytes());

    public Task Say(string method, object word) => Write(Protocol.GetMessageBytes(new InvocationMessage(method, [word])));

    public Task Ping() => Write(Protocol.GetMessageBytes(PingMessage.Instance));

    public void Dispose() => socket.Dispose();

    private Task Write(ReadOnlyMemory<byte> bytes) => socket.SendAsync(bytes, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None).AsTask();
}
