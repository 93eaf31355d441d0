/*
 * Starts the service and the game as processes of their own and kills one of them between sending,
 * booking and answering a change of 500 chips. A proxy between them can swallow requests or
 * answers, which holds the change at a chosen point until the kill. After a restart the balance
 * must have changed once, the ledger must show one booking for each change, and no stored request
 * may be left.
 */
using System.Globalization;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Tests.Accounts;

/// <summary>Real processes, killed at the worst moments: money moves once.</summary>
public sealed class KillTests : IDisposable
{
    /// <summary>
    /// Bookings finds the tests' changes in the ledger by this amount, so no other booking in these
    /// tests may have the same one.
    /// </summary>
    private const int Delta = 500;

    private readonly TestFolder folder = new();
    private readonly TestProxy proxy = new();
    private readonly List<TestProcess> started = [];

    public void Dispose()
    {
        // The processes end first, as they use both the proxy and the files in the folder.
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

        // Set before the change is written, or the answer could slip through before the kill.
        proxy.SwallowsAnswers = true;
        player.Write(Delta.ToString(CultureInfo.InvariantCulture));
        await Booked();
        service.Kill();
        proxy.SwallowsAnswers = false;
        // The new service may listen on another port. StartService points the proxy to it, so the
        // player keeps its address and can repeat the request.
        await StartService();

        // This reads the answer to the change itself. It has to be taken before Balance asks,
        // which would otherwise read it as its own.
        Assert.Equal(balance + Delta, int.Parse(await player.Read(), CultureInfo.InvariantCulture));
        Assert.Equal(balance + Delta, await Balance(player));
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
        player.Write(Delta.ToString(CultureInfo.InvariantCulture));
        if (reachedTheService) await Booked();
        else await Patience.Until(() => Stored().Length == 1);
        player.Kill();
        proxy.SwallowsAnswers = proxy.SwallowsRequests = false;

        // The new process uses the same game folder, where it finds the request that its
        // predecessor left.
        player = StartPlayer();
        Assert.Equal(balance + Delta, await Balance(player));
        Assert.Equal(1, Bookings());
        Assert.Empty(Stored());
    }

    [Fact]
    public async Task The_game_dies_with_the_service_inside_it()
    {
        var player = StartPlayer(folder.Path);
        var balance = await Balance(player);
        for (var times = 1; times <= 3; times++)
        {
            player.Write(Delta.ToString(CultureInfo.InvariantCulture));
            // Without a proxy nothing holds the change back. It may already be booked and its file
            // gone when this looks, so either sign will do.
            await Patience.Until(() => Stored().Length == 1 || Bookings() == times);
            player.Kill();
            player = StartPlayer(folder.Path);
            Assert.Equal(balance + (times * Delta), await Balance(player));
            Assert.Equal(times, Bookings());
            Assert.Empty(Stored());
        }
    }

    private static async Task<int> Balance(TestProcess player)
    {
        player.Write("");
        return int.Parse(await player.Read(), CultureInfo.InvariantCulture);
    }

    private async Task<TestProcess> StartService()
    {
        var service = Start("Faceoff.Online.dll", "--Address", "http://127.0.0.1:0", "--DataFolder", folder.Path, "--TablesFolder", folder.Path);
        proxy.Target = (await service.Address()).Port;
        return service;
    }

    /// <summary>
    /// Given the address of the proxy, the player uses the separate service; given a data folder,
    /// it runs the service inside itself.
    /// </summary>
    private TestProcess StartPlayer(string? service = null) => Start("Faceoff.Online.Player.dll", service ?? proxy.Address.ToString(), GameFolder);

    private string GameFolder => Path.Combine(folder.Path, "game");

    private TestProcess Start(string program, params string[] arguments)
    {
        var process = new TestProcess(program, arguments);
        started.Add(process);
        return process;
    }

    private string[] Stored() => Directory.GetFiles(GameFolder, "*.request");

    /// <summary>
    /// Fits only tests with a single change, as it waits for exactly one booking.
    /// </summary>
    private Task Booked() => Patience.Until(() => Bookings() == 1);

    private int Bookings()
    {
        using var database = Database.OpenFile(Path.Combine(folder.Path, "accounts.db"));
        using var view = database.Look();
        return view.First<int>("SELECT COUNT(*) FROM ledger WHERE delta = @delta", new { delta = Delta });
    }
}
