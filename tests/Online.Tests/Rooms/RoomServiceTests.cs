/*
 * Runs the complete online service and lets real clients meet in its rooms over SignalR, partly
 * through a TestProxy that cuts, silences or delays the line. xUnit calls InitializeAsync before
 * each test and DisposeAsync after it, so each test has its own service and folder. The class is
 * also the logger of that service: each warning or error goes into complaints, and makes the test
 * fail at the end. Since the service works in the background, tests wait with Until for a
 * condition.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.SignalR.Client;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>The rooms of the whole service, over the loopback address.</summary>
public sealed class RoomServiceTests : IAsyncLifetime, ILoggerProvider, ILogger
{
    private readonly TestFolder folder = new();
    /// <summary>
    /// The service logs from several threads at once, so the queue must be a concurrent one.
    /// </summary>
    private readonly ConcurrentQueue<string> complaints = new();
    private readonly TestMembers members = new();
    private WebApplication app = null!;

    /// <summary>
    /// The address can be read only once the service has been started, because app is null before
    /// that.
    /// </summary>
    private Uri Address => new(app.Urls.First());

    public async ValueTask InitializeAsync()
    {
        app = OnlineService.Build(folder.Settings, builder => builder.Logging.AddProvider(this).AddFilter("Orleans", LogLevel.Error));
        await app.StartAsync(TestContext.Current.CancellationToken);
    }

    public async ValueTask DisposeAsync()
    {
        // The clients go first, then the service, then the folder with its data. Complaints are
        // checked last, so that warnings during the shutdown count too.
        members.Dispose();
        await app.StopAsync();
        await app.DisposeAsync();
        folder.Dispose();
        Assert.Empty(complaints);
    }

    [Fact]
    public async Task Two_games_meet_in_a_room()
    {
        var guest = await Connect(SignIn(), Address);
        // The property is set before the guest is in any room, and must come along when it joins.
        // The host has to receive it as a byte, not as an int.
        guest.SetPlayerProperties(new Dictionary<string, object?> { ["Hero"] = (byte)7 });
        guest.EnterLobby();
        await Until(() => guest.State == RoomClientState.InLobby);

        var host = await Connect(SignIn(), Address);
        await members.Open(host);
        await Until(() => guest.Rooms.Count == 1);
        Assert.Equal(3, guest.Rooms[0].Properties["TableNumber"]);
        guest.JoinRoom(guest.Rooms[0].Name);
        await Until(() => guest.IsInRoom && host.Room!.PlayerCount == 2);
        Assert.Equal((byte)7, host.Room!.Players[1].Properties["Hero"]);

        var heard = new List<object?>();
        // The seed is read at the moment when the event arrives. If properties and events could
        // overtake each other, event 5 might be heard with seed 4 or 6.
        guest.EventReceived += (code, content, sender) => heard.Add((code, content, sender, guest.Room!.Properties["Seed"]));
        for (var i = 0; i < 25; i++)
        {
            host.SetRoomProperty("Seed", i);
            host.RaiseEvent(8, i);
        }

        await Until(() => heard.Count == 25);
        Assert.Equal(Enumerable.Range(0, 25).Select(i => (object?)((byte)8, (object?)i, 1, (object?)i)), heard);

        host.LeaveRoom();
        await Until(() => guest.IsMasterClient && guest.Room!.PlayerCount == 1);
    }

    [Fact]
    public async Task Nobody_comes_in_without_a_session()
    {
        // The token doesn't come from a sign-in, so the client must report Disconnected. Dispatch
        // is passed to the wait so that the handler can run.
        using var client = new RoomClient(new SignalRRoomNetwork(Address), new SteppedClock()) { SessionToken = "forged" };
        var ended = false;
        client.Disconnected += () => ended = true;
        client.Connect("128");
        await Patience.Until(() => ended, client.Dispatch);
    }

    [Fact]
    public void Nothing_goes_to_another_machine_in_the_clear()
    {
        var elsewhere = new Uri("http://poker.example.org");
        // Both constructors must throw for an unencrypted address on another host, before any
        // connection is tried.
        Assert.Throws<ArgumentException>(() => new SignalRRoomNetwork(elsewhere));
        Assert.Throws<ArgumentException>(() => new AccountClient(new(elsewhere, "")));
    }

    /// <param name="seconds">How long the network is broken.</param>
    /// <param name="isSilent">Whether neither side is told, as when a distant cable is pulled.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(9, false)]
    [InlineData(9, true)]
    public async Task A_break_of_nine_seconds_goes_unnoticed(double seconds, bool isSilent)
    {
        using var line = new TestProxy { Target = Address.Port };
        var (host, guest) = await Meet(line);

        var heard = new List<int>();
        guest.EventReceived += (_, content, _) => heard.Add((int)content!);
        host.RaiseEvent(8, 0);
        // This first event proves that the line works, so that what follows tests the break and
        // not the connecting.
        await Until(() => heard.Count == 1);
        if (isSilent) line.IsSilent = true;
        else line.IsCut = true;
        var since = Stopwatch.GetTimestamp();
        // These 49 events are raised while the line is broken. All must arrive after it is mended,
        // in order, with none missing and none twice, and the guest must still have its place.
        for (var i = 1; i < 50; i++) host.RaiseEvent(8, i);
        await Until(() => Stopwatch.GetElapsedTime(since).TotalSeconds > seconds);
        line.IsSilent = line.IsCut = false;
        await Until(() => heard.Count == 50);
        Assert.Equal(Enumerable.Range(0, 50), heard);
        Assert.Equal(2, host.Room!.PlayerCount);
    }

    /// <summary>When the game reconnects, the service still thinks that the old connection is open.</summary>
    [Fact]
    public async Task A_router_that_starts_anew_costs_nobody_the_place()
    {
        using var line = new TestProxy { Target = Address.Port };
        var (host, guest) = await Meet(line);
        var heard = new List<int>();
        guest.EventReceived += (_, content, _) => heard.Add((int)content!);
        for (var i = 0; i < 3; i++)
        {
            line.Forget();
            // After each restart of the router, both sides' events must still arrive.
            guest.RaiseEvent(8, i, comesBack: true);
            host.RaiseEvent(8, i);
            // Each round adds two events at the guest: its own, which comes back, and the host's.
            // After the second round, for example, there must be 4.
            await Until(() => heard.Count == 2 * (i + 1));
        }

        Assert.Equal(2, host.Room!.PlayerCount);
    }

    /// <summary>Opening another connection can take longer than the service keeps the player's place.</summary>
    [Fact]
    public async Task A_line_that_becomes_slow_keeps_its_only_connection()
    {
        using var line = new TestProxy { Target = Address.Port };
        var (host, guest) = await Meet(line);
        var isBack = false;
        // Only the guest's own event counts, as it has to travel both ways over the slow line; the
        // host's event alone would prove just one direction.
        guest.EventReceived += (_, _, sender) => isBack |= sender == guest.LocalPlayer.ActorNumber;
        line.Delay = TimeSpan.FromSeconds(2.6);
        host.RaiseEvent(8, 0);
        guest.RaiseEvent(8, 0, comesBack: true);
        await Until(() => isBack);
        Assert.Equal(1, line.Connections);
    }

    [Fact]
    public async Task A_long_break_frees_the_place()
    {
        using var line = new TestProxy { Target = Address.Port };
        var (host, guest) = await Meet(line);
        line.IsCut = true;
        // The line is never mended here, so both sides must notice by themselves: the service
        // frees the place, and the guest ends its connection.
        await Until(() => host.Room!.PlayerCount == 1 && !guest.IsConnected);
    }

    [Fact]
    public async Task Nonsense_on_the_line_disturbs_nobody_else()
    {
        var host = await Connect(SignIn(), Address);
        await members.Open(host);

        // Wrong types, null and arrays of wrong length go to the hub directly, without RoomClient.
        // They must not cause a warning either, because complaints has to stay empty.
        foreach (var nonsense in new object?[] { null, "text", 7, new object[100], new byte[10], new byte[10 * RoomMessage.MaxBytes] })
        {
            await using var line = new HubConnectionBuilder().WithUrl(new Uri(Address, RoomHubNames.Path)).AddMessagePackProtocol().Build();
            await line.StartAsync(TestContext.Current.CancellationToken);
            await line.SendAsync("Delete", nonsense, TestContext.Current.CancellationToken);
            await line.SendAsync(RoomHubNames.Send, nonsense, TestContext.Current.CancellationToken);
            // Only an array above the size limit has to end the connection, so only then does the
            // test wait for it.
            if (nonsense is byte[] { Length: > RoomMessage.MaxBytes }) await Until(() => line.State == HubConnectionState.Disconnected);
        }

        var guest = await Connect(SignIn(), Address);
        guest.JoinRoom(host.Room!.Name);
        await Until(() => host.Room?.PlayerCount == 2);
    }

    ILogger ILoggerProvider.CreateLogger(string categoryName) => this;

    void ILogger.Log<TState>(LogLevel level, EventId id, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        // Entries below a warning are dropped. The exception is included, so that the failed
        // assertion shows the cause.
        if (level >= LogLevel.Warning) complaints.Enqueue($"{formatter(state, exception)} {exception}");
    }

    bool ILogger.IsEnabled(LogLevel level) => true;

    IDisposable? ILogger.BeginScope<TState>(TState state) => null;

    /// <summary>
    /// Empty because ILoggerProvider demands the method; the real cleaning up must wait for the
    /// service and is done in DisposeAsync.
    /// </summary>
    void IDisposable.Dispose()
    {
    }

    private string SignIn()
    {
        // A new device id for each call makes each client a different player. The desk is asked
        // directly, without a request over the network.
        var device = new DeviceAuthentication { DeviceId = Guid.NewGuid().ToString() };
        return new AccountReply(app.Services.GetRequiredService<SignInDesk>().SignIn(device, null).Reply.ToJsonString()).AuthToken;
    }

    /// <summary>Brings two players into a room, with the guest connected through this proxy.</summary>
    private async Task<(RoomClient Host, RoomClient Guest)> Meet(TestProxy line)
    {
        // The host must have opened the room before the guest can join it. Only the guest's line
        // goes through the proxy, so the host stays connected during a break.
        var host = await Connect(SignIn(), Address);
        await members.Open(host);
        var guest = await Connect(SignIn(), line.Address);
        await members.Join(guest, host);
        return (host, guest);
    }

    private Task<RoomClient> Connect(string token, Uri address) => members.Connect(address, token);

    private Task Until(Func<bool> happened) => members.Until(happened);
}
