using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Tests.Accounts;

/// <summary>Real processes, killed at the worst moments: money moves once.</summary>
public sealed class KillTests : IDisposable
{
    private const int delta = 500;

    private readonly TestFolder folder = new();
    private readonly int port = FreePort();
    private readonly TestProxy proxy;
    private readonly List<TestProcess> started = [];

    public KillTests() => proxy = new TestProxy(port);

    public void Dispose()
    {
        started.ForEach(process => process.Dispose());
        proxy.Dispose();
        folder.Dispose();
    }

    [Fact]
    public async Task The_service_dies_after_it_has_booked_a_change_but_before_it_answers()
    {
        var service = await StartService();
        var player = StartPlayer();
        var balance = await Balance(player);

        proxy.SwallowsAnswers = true;
        player.Write(delta.ToString(CultureInfo.InvariantCulture));
        await Booked();
        service.Kill();
        proxy.SwallowsAnswers = false;
        await StartService();

        Assert.Equal("{}", await player.Read());
        Assert.Equal(balance + delta, await Balance(player));
        Assert.Equal(1, Bookings());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_game_dies_before_it_gets_the_answer(bool reachedTheService)
    {
        await StartService();
        var player = StartPlayer();
        var balance = await Balance(player);

        proxy.SwallowsAnswers = true;
        proxy.SwallowsRequests = !reachedTheService;
        player.Write(delta.ToString(CultureInfo.InvariantCulture));
        if (reachedTheService)
            await Booked();
        else
            await Until(() => Stored().Length == 1);
        player.Kill();
        proxy.SwallowsAnswers = proxy.SwallowsRequests = false;

        player = StartPlayer();
        Assert.Equal(balance + delta, await Balance(player));
        Assert.Equal(1, Bookings());
        Assert.Empty(Stored());
    }

    private static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private static async Task Until(Func<bool> holds)
    {
        for (var end = DateTime.UtcNow.AddSeconds(20); !holds(); await Task.Delay(20, TestContext.Current.CancellationToken))
            Assert.True(DateTime.UtcNow < end, "Nothing happened within 20 seconds.");
    }

    private static async Task<int> Balance(TestProcess player)
    {
        player.Write("");
        return int.Parse(await player.Read(), CultureInfo.InvariantCulture);
    }

    private async Task<TestProcess> StartService()
    {
        var service = Start("Faceoff.Online.dll", "--Address", $"http://127.0.0.1:{port}", "--DataFolder", folder.Path, "--TablesFolder", folder.Path);
        while (!(await service.Read()).Contains("listens on", StringComparison.Ordinal))
        {
        }

        return service;
    }

    private TestProcess StartPlayer() => Start("Faceoff.Online.Player.dll", proxy.Address.ToString(), GameFolder);

    private string GameFolder => Path.Combine(folder.Path, "game");

    private TestProcess Start(string program, params string[] arguments)
    {
        var process = new TestProcess(program, arguments);
        started.Add(process);
        return process;
    }

    private string[] Stored() => Directory.GetFiles(GameFolder, "*.request");

    private Task Booked() => Until(() => Bookings() == 1);

    private int Bookings()
    {
        var database = new Database(Path.Combine(folder.Path, "accounts.db"));
        using var view = database.Look();
        return view.First<int>("SELECT COUNT(*) FROM ledger WHERE delta = @delta", new { delta });
    }
}
