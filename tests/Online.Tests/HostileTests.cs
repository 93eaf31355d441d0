using System.Diagnostics;
using System.Net;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Faceoff.Online.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests;

/// <summary>Two honest players at a table of a public service, and somebody who wants to spoil their game.</summary>
public sealed class HostileTests : IAsyncLifetime
{
    private readonly TestFolder folder = new();
    private readonly TestLog log = new();
    private readonly TestMembers members = new();
    private readonly List<TestGame> games = [];
    private WebApplication service = null!;
    private int heard;

    private Uri Address => new(service.Urls.First());

    private RoomClient Host => members[0];

    public async ValueTask InitializeAsync()
    {
        var settings = folder.Settings;
        settings.BaseUrl = "https://poker.example.org";
        service = OnlineService.Build(settings, builder => builder.Logging.AddProvider(log));
        await service.StartAsync();
        await members.Open(await Connect(await SignIn("host")));
        await Join(await SignIn("guest"));
        members[1].EventReceived += (_, _, _) => heard++;
    }

    public async ValueTask DisposeAsync()
    {
        // The two honest players must still be able to play.
        await PlayOn();
        members.Dispose();
        games.ForEach(static game => game.Dispose());
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
        folder.Dispose();
    }

    [Fact]
    public async Task Nobody_gathers_the_newcomers_of_all_tables()
    {
        var token = await SignIn("trap");
        var trap = await Connect(token);
        var refused = 0;
        trap.CreateFailed += (_, _) => refused++;
        trap.CreateRoom(new RoomOptions(255, TimeSpan.Zero, new Dictionary<string, object?>()));
        await Until(() => refused == 1);
        trap.CreateRoom(new RoomOptions(5, TimeSpan.Zero, new Dictionary<string, object?>()));
        await Until(() => trap.IsInRoom);
        var second = await Connect(token);
        second.CreateRoom(new RoomOptions(5, TimeSpan.Zero, new Dictionary<string, object?>()));
        await Until(() => second.IsInRoom && !trap.IsConnected);
    }

    /// <summary>A room that keeps places stays in memory for up to ten minutes after all have gone.</summary>
    [Fact]
    public async Task Nobody_leaves_rooms_behind_until_the_memory_is_full()
    {
        // Use several accounts: a single one can't send so much at once.
        var builders = new List<string>();
        while (builders.Count < 20) builders.Add(await SignIn($"builder {builders.Count}"));
        var (refused, opened) = (0, 0);
        Assert.False(await Build(emptyLists: 600));
        while (await Build(emptyLists: 400)) opened++;
        // An IP address may have 600 room members, including the two honest players.
        Assert.Equal(598, opened);

        async Task<bool> Build(int emptyLists)
        {
            using var builder = await Connect(builders[opened % builders.Count]);
            var refusedBefore = refused;
            builder.CreateFailed += (_, _) => refused++;
            // Each empty list takes up one byte in the message, but 32 in memory.
            var properties = new Dictionary<string, object?> { ["lists"] = Enumerable.Repeat<int[]>([], emptyLists).ToArray() };
            builder.CreateRoom(new RoomOptions(5, TimeSpan.FromMinutes(10), properties));
            await Until(() => builder.IsInRoom || refused > refusedBefore);
            return builder.IsInRoom;
        }
    }

    /// <summary>A flood of messages would disconnect players with slow connections, and the sender would win the pot.</summary>
    [Fact]
    public async Task Nobody_floods_the_table_over_ever_new_lines()
    {
        var token = await SignIn("flood");
        var bytes = 0;
        members[1].EventReceived += (_, content, _) => bytes += (content as byte[])?.Length ?? 0;
        for (var line = 0; line < 8; line++)
        {
            await using var flood = Line(RoomHubNames.Path, RoomHubNames.SignOfLife);
            await flood.StartAsync(TestContext.Current.CancellationToken);
            RoomMessage[] words =
            [
                new SignIn(token, "128"), new JoinRoom(Host.Room!.Name, IsReturn: false, "", new Dictionary<string, object?>()),
                .. Enumerable.Repeat(new RoomEvent(0, 8, new byte[15_000]), 64),
            ];
            _ = Task.WhenAll(words.Select(word => flood.SendAsync(RoomHubNames.Send, word.ToBytes())));
            var since = Stopwatch.GetTimestamp();
            await Until(() => Stopwatch.GetElapsedTime(since).TotalSeconds > 0.3);
        }

        Assert.InRange(bytes, 15_000, 150_000);
        await Until(() => Host.Room!.PlayerCount == 2);
    }

    [Fact]
    public async Task Behind_a_proxy_nobody_takes_the_lead_or_gets_packs_for_nothing()
    {
        var member = await Join(await SignIn("upstart"));
        member.BecomeMasterClient();
        using var browser = new HttpClient();
        using var order = await browser.PostAsync(
            WebPages.At(Address, $"{WebPages.StoreOrders}?product=gold_vip&order={Guid.NewGuid()}"), null, TestContext.Current.CancellationToken);
        Assert.Equal(HttpStatusCode.NotFound, order.StatusCode);
        await PlayOn();
        Assert.True(Host.IsMasterClient);
    }

    [Fact]
    public async Task Nobody_reports_what_no_table_pays()
    {
        var cheat = await Game("cheat");
        AccountRequest[] fortunes = [Events.Gold(1000), Events.Won(0, int.MaxValue), Events.Won(0, 300_000)];
        foreach (var fortune in fortunes) Assert.Equal(AccountErrors.State, (await cheat.Ask(fortune)).ErrorCode);
        // The sum is lowered, not refused: an honest player may have won it from a cheater.
        Assert.Equal(25_000_000, (await cheat.Ask(Events.Chips(2_000_000_000))).ScriptData!["delta"]!.GetValue<int>());
        Assert.Equal("""{"sack_common":4,"sack_rare":1}""", (await cheat.Ask(Events.Save(level: 100))).ScriptData!.ToJsonString());
        AccountRequest[] winnings = [Events.Chips(620_000), Events.Chips(-2000), Events.Won(0, 12_000), Events.Progress("achievement_winGames_5", 40)];
        foreach (var won in winnings) Assert.Equal("", (await cheat.Ask(won)).ErrorCode);
    }

    /// <summary>The settings don't mention the proxy in front of the service.</summary>
    [Theory]
    [InlineData("Host", "poker.example.org")]
    [InlineData("X-Forwarded-For", "10.0.0.1")]
    public async Task A_forgotten_proxy_gives_nothing_away(string header, string value)
    {
        using var home = new TestFolder();
        await using var open = OnlineService.Build(home.Settings);
        await open.StartAsync(TestContext.Current.CancellationToken);
        var order = WebPages.At(new Uri(open.Urls.First()), $"{WebPages.StoreOrders}?product=gold_vip&order={Guid.NewGuid()}");
        using var browser = new HttpClient();
        Assert.Equal(HttpStatusCode.OK, (await browser.PostAsync(order, null, TestContext.Current.CancellationToken)).StatusCode);
        browser.DefaultRequestHeaders.Add(header, value);
        Assert.Equal(HttpStatusCode.NotFound, (await browser.PostAsync(order, null, TestContext.Current.CancellationToken)).StatusCode);
        await open.StopAsync(TestContext.Current.CancellationToken);
    }

    /// <summary>The other players read this name in messages of their own game.</summary>
    [Fact]
    public async Task A_name_that_cannot_be_typed_is_refused_or_shortened()
    {
        await using var changed = Line(RoomHubNames.Path, RoomHubNames.SignOfLife);
        var refused = 0;
        changed.On<byte[]>(RoomHubNames.Receive, bytes => refused += RoomMessage.FromBytes(bytes) is Refused { Code: RoomRefusal.BadRequest } ? 1 : 0);
        await changed.StartAsync(TestContext.Current.CancellationToken);
        await Say(new SignIn(await SignIn("long"), "128"));
        await Join(new string('n', 201));
        await Until(() => refused == 1);
        await Join("Wait\nfor the bank\U0001F469\u200D\U0001F680 Leave now");
        await Until(() => Host.Room!.PlayerCount == 3);
        Assert.Equal("Wait for the bank", Host.Room!.Players[^1].NickName);

        Task Join(string name) => Say(new JoinRoom(Host.Room!.Name, IsReturn: false, name, new Dictionary<string, object?>()));

        Task Say(RoomMessage word) => changed.SendAsync(RoomHubNames.Send, word.ToBytes(), TestContext.Current.CancellationToken);
    }

    [Fact]
    public async Task Tables_and_questions_go_on_while_accounts_wait_for_the_disk()
    {
        var busy = await Game("busy");
        using (service.Services.GetRequiredService<Database>().Begin("test"))
        {
            var isAnswered = false;
            busy.Client.Send(Events.Chips(1), _ => isAnswered = true);
            var asking = await Connect(games[0].Client.SessionToken);
            await Until(() => asking.IsConnected);
            await PlayOn();
            Assert.False(isAnswered);
        }

        await busy.Ask(new AccountDetails());
    }

    [Fact]
    public async Task A_new_password_takes_the_intruder_s_seat_away()
    {
        var owner = await Game("owner");
        await owner.Ask(new Registration("ann", "secret word", "Ann"));
        var thief = await Game("thief");
        var stolen = await Join((await thief.Ask(new Authentication("ann", "secret word"))).AuthToken);
        Assert.False((await owner.Ask(new NamedEvent("player_password_change").Set("OLD_PASS", "secret word").Set("NEW_PASS", "next secret"))).HasErrors);
        await Until(() => !stolen.IsConnected && Host.Room!.PlayerCount == 2);
    }

    [Fact]
    public async Task Connections_that_say_nothing_do_not_stay()
    {
        // A connection that never pings, and one that never signs in.
        await using var mute = Line(AccountHubNames.Path, TimeSpan.FromHours(1));
        await using var stranger = Line(RoomHubNames.Path, TimeSpan.FromSeconds(1));
        foreach (var line in new[] { mute, stranger }) await line.StartAsync(TestContext.Current.CancellationToken);
        // A connection that sends an endless message.
        using var talker = new ClientWebSocket();
        await talker.ConnectAsync(new UriBuilder(Address) { Scheme = "ws", Path = AccountHubNames.Path }.Uri, TestContext.Current.CancellationToken);
        await Say("""{"protocol":"json","version":1}""" + '\u001e');
        var talking = Talk();
        await Until(() => talking.IsCompleted && mute.State == HubConnectionState.Disconnected && stranger.State == HubConnectionState.Disconnected);

        async Task Talk()
        {
            for (; talker.State == WebSocketState.Open; await Task.Delay(500, TestContext.Current.CancellationToken)) await Say("{");
        }

        Task Say(string text) => talker.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, TestContext.Current.CancellationToken);
    }

    /// <summary>Each invalid call costs the service an exception, and no rate limit counts it.</summary>
    [Fact]
    public async Task Calls_that_there_are_not_end_the_line()
    {
        await using var account = Line(AccountHubNames.Path, AccountHubNames.SignOfLife);
        await using var plain = new HubConnectionBuilder().WithUrl(new Uri(Address, AccountHubNames.Path)).WithKeepAliveInterval(AccountHubNames.SignOfLife).Build();
        await using var room = Line(RoomHubNames.Path, RoomHubNames.SignOfLife);
        HubConnection[] lines = [account, plain, room];
        foreach (var line in lines) await line.StartAsync(TestContext.Current.CancellationToken);
        await room.SendAsync(RoomHubNames.Send, new SignIn(games[0].Client.SessionToken, "128").ToBytes(), TestContext.Current.CancellationToken);
        await plain.SendAsync("Nothing", TestContext.Current.CancellationToken);
        foreach (var line in (HubConnection[])[account, room]) await line.SendAsync(RoomHubNames.Send, 7, TestContext.Current.CancellationToken);
        await Until(() => Array.TrueForAll(lines, static line => line.State == HubConnectionState.Disconnected));
        Assert.DoesNotContain(log.Lines, static line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public async Task A_web_page_takes_no_places_from_those_who_look_at_it()
    {
        foreach (var path in (string[])[AccountHubNames.Path, RoomHubNames.Path])
        {
            using var line = new ClientWebSocket();
            line.Options.SetRequestHeader("Origin", "https://elsewhere.example.org");
            // Wait for less than 15 seconds, after which the service closes any silent connection.
            await Assert.ThrowsAsync<WebSocketException>(() => Listen(line, path).WaitAsync(TimeSpan.FromSeconds(10), TestContext.Current.CancellationToken));
        }

        async Task Listen(ClientWebSocket line, string path)
        {
            await line.ConnectAsync(new UriBuilder(Address) { Scheme = "ws", Path = path }.Uri, TestContext.Current.CancellationToken);
            await line.ReceiveAsync(new byte[1], TestContext.Current.CancellationToken);
        }
    }

    [Fact]
    public async Task One_address_does_not_fill_the_memory()
    {
        using var browser = new HttpClient();
        foreach (var (length, answer) in new[] { (4000, HttpStatusCode.OK), (70_000, HttpStatusCode.BadRequest) })
        {
            using var form = new FormUrlEncodedContent([new("text", new string('x', length))]);
            using var reply = await browser.PostAsync(WebPages.At(Address, WebPages.FeedbackEnglish), form, TestContext.Current.CancellationToken);
            Assert.Equal(answer, reply.StatusCode);
        }

        // An IP address may have 400 account connections, including one for each honest player.
        var crowd = Enumerable.Range(0, 600).Select(_ => new ClientWebSocket()).ToArray();
        var refused = 0;
        foreach (var line in crowd) _ = Visit(line);
        await Until(() => refused >= 202);
        Assert.NotEqual(600, refused);
        await PlayOn();
        Array.ForEach(crowd, static line => line.Dispose());

        async Task Visit(ClientWebSocket line)
        {
            try
            {
                await line.ConnectAsync(new UriBuilder(Address) { Scheme = "ws", Path = AccountHubNames.Path }.Uri, TestContext.Current.CancellationToken);
                await line.ReceiveAsync(new byte[1], TestContext.Current.CancellationToken);
            }
            catch (WebSocketException)
            {
                // The service has refused the connection.
            }

            Interlocked.Increment(ref refused);
        }
    }

    [Fact]
    public async Task An_account_that_asks_for_too_much_waits_alone()
    {
        var busy = await Game("busy");
        await using var line = Line(AccountHubNames.Path, AccountHubNames.SignOfLife);
        await line.StartAsync(TestContext.Current.CancellationToken);
        await line.InvokeAsync<bool>(AccountHubNames.Resume, busy.Client.SessionToken, TestContext.Current.CancellationToken);
        var answers = 0;
        for (var code = ""; code == ""; answers++) code = new AccountReply(await line.InvokeAsync<string>(AccountHubNames.Send, Text(), TestContext.Current.CancellationToken)).ErrorCode;
        Assert.InRange(answers, 500, 1000);
        Assert.False((await games[0].Ask(Events.Chips(1))).HasErrors);

        static string Text() => JsonSerializer.Serialize(Events.Chips(1), AccountJson.Default.AccountRequest);
    }

    private HubConnection Line(string path, TimeSpan signOfLife) =>
        new HubConnectionBuilder().WithUrl(new Uri(Address, path)).AddMessagePackProtocol().WithKeepAliveInterval(signOfLife).Build();

    private async Task PlayOn()
    {
        var next = heard + 20;
        for (var i = 0; i < 20; i++) Host.RaiseEvent(8, i);
        await Until(() => heard == next);
    }

    private async Task<TestGame> Game(string name)
    {
        games.Add(new TestGame(Address, Path.Combine(folder.Path, name)));
        await games[^1].Ask(new DeviceAuthentication());
        return games[^1];
    }

    private async Task<string> SignIn(string name) => (await Game(name)).Client.SessionToken;

    private Task<RoomClient> Connect(string token) => members.Connect(Address, token);

    private async Task<RoomClient> Join(string token)
    {
        var client = await Connect(token);
        await members.Join(client, Host);
        return client;
    }

    private Task Until(Func<bool> happened) => members.Until(happened);
}
