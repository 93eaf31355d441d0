using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Store;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests;

/// <summary>Somebody has given a player the address of a service that means harm.</summary>
public sealed class HostileServiceTests : IDisposable
{
    private readonly TestFolder folder = new();
    private readonly HostileService service = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("displayName", 100, "")]
    [InlineData("displayName", 201, AccountErrors.Transport)]
    [InlineData("userName", 201, AccountErrors.Transport)]
    [InlineData("anything", 3_900_000, "")]
    [InlineData("anything", 4_000_000, AccountErrors.Transport)]
    public async Task A_reply_that_could_stop_the_game_counts_as_none(string member, int letters, string error)
    {
        service.Answer = new JsonObject { [member] = new string('W', letters) }.ToJsonString();
        using var game = Game();
        Assert.Equal(error, (await game.Ask(new AccountDetails())).ErrorCode);
    }

    [Fact]
    public async Task Pages_without_end_are_put_aside()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        await using var web = builder.Build();
        web.Urls.Add("http://127.0.0.1:0");
        web.Run(static page => page.Response.WriteAsync($"[{new string(' ', 5_000_000)}]"));
        await web.StartAsync(TestContext.Current.CancellationToken);
        var address = new Uri(web.Urls.First());
        var store = new HttpTestStore(address);
        Func<Task>[] questions = [() => new HttpServicePages(address).Get(WebPages.Ping), store.Products, () => store.Sell("gold", Guid.NewGuid())];
        foreach (var question in questions) await Assert.ThrowsAsync<HttpRequestException>(question);
    }

    /// <summary>The game stores confirmations of messages on the disk, so it accepts only 1,000 in one run.</summary>
    [Fact]
    public async Task Messages_without_end_stop_no_frame_and_come_to_an_end()
    {
        using var game = Game();
        await Patience.Until(() => service.Push is not null);
        service.Push!(Message(new string('W', 1_000_000)));
        for (var frame = 0; frame < 300; frame++)
        {
            var before = game.Messages.Count;
            for (var i = 0; i < 100; i++) service.Push(Message("Howdy"));
            game.Client.Dispatch();
            Assert.InRange(game.Messages.Count - before, 0, 20);
        }

        Assert.Equal(1000, game.Messages.Count);
        Assert.All(game.Messages, static message => Assert.Equal("Howdy", message.Title));
    }

    [Fact]
    public async Task Rooms_that_talk_without_end_are_left()
    {
        using var client = new RoomClient(service, new SteppedClock());
        var (heard, isLost) = (0, false);
        client.RoomListUpdated += () => heard++;
        client.Disconnected += () => isLost = true;
        client.Connect("128");
        Assert.True(await service.IsLeft);
        client.Dispatch();
        Assert.InRange(heard, 1, 1000);
        await Patience.Until(() => isLost, client.Dispatch);
    }

    [Fact]
    public async Task Lines_on_which_a_message_has_no_end_are_left()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        await using var web = builder.Build();
        web.Urls.Add("http://127.0.0.1:0");
        web.UseWebSockets();
        var left = new ConcurrentDictionary<string, bool>();
        web.Run(async call =>
        {
            if (call.WebSockets.IsWebSocketRequest) left.TryAdd(call.Request.Path, await IsLeft(await call.WebSockets.AcceptWebSocketAsync()));
            else await call.Response.WriteAsync("""{"connectionId":"1","availableTransports":[{"transport":"WebSockets","transferFormats":["Text","Binary"]}]}""");
        });
        await web.StartAsync(TestContext.Current.CancellationToken);
        var address = new Uri(web.Urls.First());
        using var game = new TestGame(address, folder.Path);
        using var rooms = new RoomClient(new SignalRRoomNetwork(address), TimeProvider.System);
        rooms.Connect("128");
        await Patience.Until(() => left.Count == 2);
        Assert.All(left, static line => Assert.True(line.Value, line.Key));

        static async Task<bool> IsLeft(WebSocket game)
        {
            var greeting = await game.ReceiveAsync(new byte[1000], CancellationToken.None);
            await game.SendAsync("{}\u001e"u8.ToArray(), greeting.MessageType, endOfMessage: true, CancellationToken.None);
            var goodbye = ListenForGoodbye(game);
            await Task.WhenAny(Talk(game), goodbye);
            // The game must not wait for the rest of the message, which would take more than ten seconds.
            return await Task.WhenAny(goodbye, Task.Delay(TimeSpan.FromSeconds(5))) == goodbye;
        }

        static async Task Talk(WebSocket game)
        {
            // In MessagePack, the first bytes say that there will be 268 MB.
            var part = Enumerable.Repeat((byte)0xff, 3).Append((byte)0x7f).Concat(new byte[1_000_000]).ToArray();
            for (var parts = 0; parts < 100; parts++) await game.SendAsync(part, WebSocketMessageType.Binary, endOfMessage: false, CancellationToken.None);
        }

        static async Task ListenForGoodbye(WebSocket game)
        {
            while ((await game.ReceiveAsync(new byte[1000], CancellationToken.None)).MessageType != WebSocketMessageType.Close)
            {
            }
        }
    }

    private static string Message(string title) =>
        JsonSerializer.Serialize(new PushedMessage(Guid.NewGuid(), new ScriptMessage("", [], "", title, ""), IsQuestion: true), AccountJson.Default.PushedMessage);

    private TestGame Game() => new(new("http://127.0.0.1"), folder.Path, replyTimeout: Patience.Limit, network: service);
}
