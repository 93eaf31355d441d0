using System.Globalization;
using Faceoff.Online.Storage;
using Faceoff.Online.Tests;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>Games and the service run as separate processes, which the tests can kill and start again.</summary>
[Collection(nameof(ProgramTests))]
public sealed class ProgramTests : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), "faceoff-" + Guid.NewGuid().ToString("N"));
    private readonly List<TestProcess> started = [];

    public void Dispose()
    {
        started.ForEach(static process => process.Dispose());
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_restarted_service_gives_everybody_the_stack_back_and_a_new_table()
    {
        var (service, address) = await StartService("http://127.0.0.1:0");
        var first = StartPlayer(address, "first");
        // This fast game starts so soon that the lobby doesn't list its room at first. By hand 3, the room is listed.
        await Hear(first, "hand 3 ");
        await Hear(StartPlayer(address, "second"), " of 2: ");

        service.Kill();
        foreach (var player in started[1..]) await Hear(player, "message roomServerError.tableLost.title");
        await StartService(address);
        foreach (var player in started[1..3])
        {
            await Hear(player, "back in your purse");
            player.Write("");
            player.Write("");
            player.Write("table");
            await Hear(player, "hand ");
        }
    }

    /// <summary>Returning to the tournament costs no second fee.</summary>
    [Fact]
    public async Task A_game_that_was_killed_in_a_tournament_leads_back_to_it()
    {
        var (_, address) = await StartService("http://127.0.0.1:0");
        var game = StartPlayer(address, "first", table: 2);
        var before = await Hear(game, "hand 1 ");
        await Hear(game, "a turn");
        game.Kill();
        game = StartPlayer(address, "first", table: null);
        await Hear(game, "message roomServerError.tableLost.title");
        game.Write("ok");
        Assert.Equal(PurseAndRoom(before), PurseAndRoom(await Hear(game, "hand ")));

        static string PurseAndRoom(string line) => line[line.IndexOf("purse", StringComparison.Ordinal)..];
    }

    /// <summary>A player can sit at only one table, and has the same balance on all machines.</summary>
    [Fact]
    public async Task Whoever_sits_down_on_another_machine_is_told_so_on_the_first_and_sees_the_same_purse()
    {
        var (_, address) = await StartService("http://127.0.0.1:0");
        var first = StartPlayer(address, "first");
        await Hear(first, "hand 2 ");
        Directory.CreateDirectory(Path.Combine(folder, "second"));
        File.Copy(Path.Combine(folder, "first", "installation"), Path.Combine(folder, "second", "installation"));
        var second = StartPlayer(address, "second");
        await Hear(first, "message roomServerError.seatedElsewhere.title");
        await AssertPurse(second);
        first.Write("ok");
        await Hear(second, "message roomServerError.seatedElsewhere.title");
        await AssertPurse(first);
    }

    /// <summary>Checks that the game shows the balance in the database, after a few hands at the latest.</summary>
    private async Task AssertPurse(TestProcess player)
    {
        var (shown, booked) = (-1, 0);
        for (var hands = 0; hands < 10 && shown != booked; hands++)
        {
            await Hear(player, "hand ");
            player.Write("purse");
            string line;
            do line = await player.Read();
            while (!line.StartsWith("purse ", StringComparison.Ordinal));
            shown = int.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture);
            using var database = Database.OpenFile(Path.Combine(folder, "service", "accounts.db"));
            using var view = database.Glance();
            booked = view.First<int>("SELECT amount FROM balances WHERE currency = 'chips'");
        }

        Assert.Equal(booked, shown);
    }

    /// <summary>Returns the program's next line of output that contains this text.</summary>
    private static async Task<string> Hear(TestProcess program, string expected)
    {
        while (true)
        {
            var line = await program.Read();
            // At eight times the normal speed, a game gives up on a service that is busy for some three seconds. Accept its offer to try again.
            if (line == "message roomServerError.notConnectedToMasterServer.title") program.Write("ok");
            if (line.Contains(expected, StringComparison.Ordinal)) return line;
        }
    }

    private async Task<(TestProcess Program, string Address)> StartService(string address)
    {
        var service = Start("Faceoff.Online.dll", "--Address", address, "--DataFolder", Path.Combine(folder, "service"));
        var line = await Hear(service, "listens on ");
        return (service, line[line.LastIndexOf("http", StringComparison.Ordinal)..]);
    }

    /// <param name="table">The number of the table that the game joins by itself; null to stay in the main menu.</param>
    private TestProcess StartPlayer(string address, string name, int? table = 1) =>
        Start("Faceoff.Game.Player.dll", address, Path.Combine(folder, name), table?.ToString(CultureInfo.InvariantCulture) ?? "menu", "8");

    private TestProcess Start(string program, params string[] arguments)
    {
        var process = new TestProcess(program, arguments);
        started.Add(process);
        return process;
    }
}
