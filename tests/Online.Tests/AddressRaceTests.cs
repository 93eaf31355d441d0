/*
 * Tests how AddressRace connects when addresses or name servers are silent or refuse, and which
 * HTTP version HttpLine uses. A small web server on a free loopback port answers "pong" to each
 * request. Each test gives the race its own function for looking up names, and Ask sends a request
 * through it, so no real name server takes part.
 */
using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Protocol;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests;

public sealed class AddressRaceTests : IAsyncLifetime
{
    private WebApplication server = null!;
    private int port;

    public async ValueTask InitializeAsync()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        server = builder.Build();
        // Port 0 lets the system choose a free one. The real port is known only after the start,
        // when it is read from Urls.
        server.Urls.Add("http://127.0.0.1:0");
        server.Run(static page => page.Response.WriteAsync("pong"));
        await server.StartAsync(TestContext.Current.CancellationToken);
        port = new Uri(server.Urls.First()).Port;
    }

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task A_silent_address_is_passed_over()
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "A Mac has only one address for itself");
        var address = IPAddress.Parse("127.0.0.2");
        // The guest fills this socket's queue: the system then ignores all further connections.
        using var silent = new Socket(SocketType.Stream, ProtocolType.Tcp);
        // The same port on another loopback address, as the race tries all addresses with the port
        // of the request.
        silent.Bind(new IPEndPoint(address, port));
        silent.Listen(0);
        using var guest = new TcpClient();
        await guest.ConnectAsync(address, port, TestContext.Current.CancellationToken);
        Assert.Equal("pong", await Ask(new(_ => Task.FromResult<IPAddress[]>([address, IPAddress.Loopback]))));
        // Accept the guest, which frees the queue. The client's cancelled attempt must not connect now.
        (await silent.AcceptAsync(TestContext.Current.CancellationToken)).Dispose();
        // Poll returns true if a connection is waiting. The two seconds give a forgotten attempt
        // time to try again.
        Assert.False(silent.Poll(TimeSpan.FromSeconds(2), SelectMode.SelectRead));
    }

    [Fact]
    public async Task A_name_server_that_has_answered_before_is_not_waited_for()
    {
        // The second lookup never ends, so the second request can only succeed with the addresses
        // from the first.
        var answers = new Queue<Task<IPAddress[]>>([Task.FromResult<IPAddress[]>([IPAddress.Loopback]), new TaskCompletionSource<IPAddress[]>().Task]);
        var race = new AddressRace(_ => answers.Dequeue());
        for (var i = 0; i < 2; i++) Assert.Equal("pong", await Ask(race));
    }

    [Fact]
    public async Task A_server_whose_addresses_all_refuse_is_not_waited_for()
    {
        await server.StopAsync(TestContext.Current.CancellationToken);
        // The refusals must come through as HttpRequestException. Waiting for the timeout of 60
        // seconds would give TaskCanceledException.
        await Assert.ThrowsAsync<HttpRequestException>(() => Ask(new(static _ => Task.FromResult<IPAddress[]>([IPAddress.Loopback, IPAddress.Loopback]))));
    }

    [Fact]
    public async Task A_silent_name_server_is_asked_only_once()
    {
        var questions = 0;
        var race = new AddressRace(_ =>
        {
            questions++;
            return new TaskCompletionSource<IPAddress[]>().Task;
        });
        // Both requests give up after 0.1 seconds, but the lookup goes on. The second request has
        // to wait for the same one and not start another.
        for (var i = 0; i < 2; i++) await Assert.ThrowsAsync<TaskCanceledException>(() => Ask(race, seconds: 0.1));
        Assert.Equal(1, questions);
    }

    /// <summary>With HTTP/2, which a proxy may offer, the web socket of a table would need a second connection.</summary>
    [Fact]
    public async Task No_request_uses_HTTP_2()
    {
        // The client insists on exactly HTTP/2, so an answer from this server without TLS shows
        // that HttpLine has changed the version.
        using var http = new HttpClient(new HttpLine()) { DefaultRequestVersion = HttpVersion.Version20, DefaultVersionPolicy = HttpVersionPolicy.RequestVersionExact };
        Assert.Equal("pong", await http.GetStringAsync(new Uri(server.Urls.First()), TestContext.Current.CancellationToken));
    }

    private async Task<string> Ask(AddressRace race, double seconds = 60)
    {
        // A new handler for each call has no open connection to reuse, so the race runs each time.
        // A proxy would be connected to in place of the server, so it is turned off.
        using var http = new HttpClient(new SocketsHttpHandler { ConnectCallback = race.Connect, UseProxy = false }) { Timeout = TimeSpan.FromSeconds(seconds) };
        return await http.GetStringAsync(new Uri($"http://poker.example.org:{port}"), TestContext.Current.CancellationToken);
    }
}
