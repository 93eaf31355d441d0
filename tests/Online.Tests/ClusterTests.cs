/*
 * Runs the published service as separate processes and plays against them with account games and
 * room clients, to see that tables, bets and chips survive the loss of a process. Join starts a
 * machine on a shared database, Connect logs a game in and opens a room client with its session
 * token, and SeatFour sets up the two tables that the larger tests begin with. Tests then take a
 * machine down and restart the games that were connected to it. They address machines and games by
 * index, so the order of starting matters.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using Npgsql;

namespace Faceoff.Online.Tests;

/// <summary>A published service runs alone, and two with one database server act as one, also when one of them is killed.</summary>
public sealed class ClusterTests(PublishedService service, PostgresServer server) : IClassFixture<PublishedService>, IClassFixture<PostgresServer>, IDisposable
{
    private readonly TestFolder folder = new();
    private readonly List<TestProcess> machines = [];
    private readonly TestMembers members = new();
    /// <summary>
    /// The index stands for the player, in the order of the Connect calls by name: after SeatFour,
    /// 0 is Ann, 1 Bob, 2 Carl and 3 Dora. A restarted game takes the place of the old one.
    /// </summary>
    private readonly List<TestGame> games = [];
    private readonly Dictionary<RoomClient, List<int>> heard = [];

    /// <summary>
    /// The folder goes last, because the processes and the games keep their data in it.
    /// </summary>
    public void Dispose()
    {
        members.Dispose();
        games.ForEach(static game => game.Dispose());
        machines.ForEach(static machine => machine.Dispose());
        folder.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task One_machine_needs_no_other(bool hasServer)
    {
        var address = await Start("--Database", hasServer ? PostgresServer.NewDatabase(server.Connection) : "");
        var (ann, bob) = (await Connect("ann", address), await Connect("bob", address));
        await members.Open(ann);
        await JoinThroughLobby(bob, ann);
        await Exchange(ann, bob);
        var chips = await games[0].Chips();
        await games[0].Ask(Events.Chips(100));
        Assert.Equal(chips + 100, await games[0].Chips());
    }

    [Fact]
    public async Task Players_of_two_machines_sit_at_one_table_and_a_lost_machine_takes_only_its_own_along()
    {
        var database = PostgresServer.NewDatabase(server.Connection);
        var (_, second, ann, bob, carl, dora) = await SeatFour(database);
        await Exchange(ann, bob);
        await Exchange(carl, dora);

        var chips = await games[0].Chips();
        for (var i = 0; i < games.Count; i++) Assert.False((await games[i].Ask(Events.Chips(100 * (i + 1)))).HasErrors);
        // Nobody waits for this answer, so the machine may die before or after it has booked the 7
        // chips. Either way they must count exactly once, hence the 107 below.
        games[0].Client.Send(Events.Chips(7));
        machines[0].Kill();

        await Exchange(carl, dora);
        // Bob is connected to the second machine but sits at Ann's table on the first, so he is
        // cut off as well.
        await members.Until(() => !ann.IsConnected && !bob.IsConnected);
        await Exchange(carl, dora);

        // Restart Ann's game, connected to the second machine: it must repeat its unanswered request.
        games[0].Dispose();
        // The same name leads to the same folder, where the new game must find the request that
        // the old one left unanswered.
        games[0] = Play("ann", second);
        await games[0].Ask(new DeviceAuthentication());
        Assert.Equal(chips + 107, await games[0].Chips());
        for (var i = 1; i < games.Count; i++) Assert.Equal(chips + (100 * (i + 1)), await games[i].Chips());
        ann = await Connect(games[0], second);
        await JoinThroughLobby(ann, carl);
        await Exchange(carl, ann);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Whoever_plays_at_a_lost_machine_s_table_or_over_that_machine_has_the_bet_back(bool isUpdate)
    {
        const int Bet = 700;
        var database = PostgresServer.NewDatabase(server.Connection);
        var (first, second, ann, bob, carl, dora) = await SeatFour(database);
        var eve = await Connect("eve", first);
        await JoinThroughLobby(eve, carl);
        // The requests are built while the tables still stand, since they need the name of each
        // player's room. They carry handsPaid 0, which Carl's table overtakes below when it sets
        // HandsPaid to 1.
        var stakes = new[] { ann, bob, carl, dora, eve }.Select(static player =>
            Events.Stake(player.Room!.Name, Bet).Set("handsPaid", 0).Set("chipsByWords", new JsonObject())).ToArray();
        var chips = await games[0].Chips();
        foreach (var game in games) await game.Ask(Events.Chips(-Bet));
        await using var source = NpgsqlDataSource.Create(database);
        await using var seats = source.CreateCommand("SELECT COUNT(*) FROM seats");
        while (await seats.ExecuteScalarAsync(TestContext.Current.CancellationToken) is not 5L) await Task.Delay(100, TestContext.Current.CancellationToken);

        if (isUpdate) await machines[0].End();
        else machines[0].Kill();
        // Carl's table goes on, and pays out the hand. Eve, who was disconnected, must still get her bet back.
        carl.SetRoomProperty(RoomProperty.HandsPaid, 1);
        await members.Until(() => !ann.IsConnected && !bob.IsConnected && !eve.IsConnected);
        // Only Ann and Eve were connected to the lost machine; the games of Bob, Carl and Dora
        // stay on the second.
        foreach (var (player, name) in (ReadOnlySpan<(int, string)>)[(0, "ann"), (4, "eve")])
        {
            games[player].Dispose();
            games[player] = Play(name, second);
        }

        // Ask for the bets at once, as a real game does after a disconnect.
        var answers = await Task.WhenAll(new[] { 1, 0, 2, 3, 4 }.Select(async player =>
        {
            if (player is 0 or 4) await games[player].Ask(new DeviceAuthentication());
            return (player, (await games[player].Ask(stakes[player])).ErrorCode);
        }));
        // WhenAll keeps the order of the tasks, whichever answer comes first. Ann and Bob get
        // their bets back because their table is gone, and Eve because she lost her connection
        // with the machine. Carl and Dora are refused, as their table has paid the hand, so they
        // stay 700 chips short.
        Assert.Equal([(1, ""), (0, ""), (2, AccountErrors.State), (3, AccountErrors.State), (4, "")], answers);
        for (var player = 0; player < 5; player++) Assert.Equal(player is 2 or 3 ? chips - Bet : chips, await games[player].Chips());
        await Exchange(carl, dora);
    }

    /// <summary>The other machines count this one as lost, but the machine itself doesn't know that yet.</summary>
    [Fact]
    public async Task A_machine_that_the_others_have_given_up_refuses_no_bet()
    {
        const int Bet = 700;
        var database = PostgresServer.NewDatabase(server.Connection);
        var (first, second) = (await Join(database), await Join(database));
        var ann = await Connect("ann", first);
        await members.Open(ann);
        var chips = await games[0].Chips();
        await games[0].Ask(Events.Chips(-Bet));
        await using var source = NpgsqlDataSource.Create(database);
        await using var seats = source.CreateCommand("SELECT COUNT(*) FROM seats");
        while (await seats.ExecuteScalarAsync(TestContext.Current.CancellationToken) is not 1L) await Task.Delay(100, TestContext.Current.CancellationToken);
        // Join waits for the first machine before the second is started, so the earliest start is
        // that of machines[0], to which Ann is connected.
        await using var giveUp = source.CreateCommand(
            "UPDATE cluster_machines SET status = 6 WHERE started = (SELECT MIN(started) FROM cluster_machines); UPDATE cluster_versions SET version = version + 1");
        await giveUp.ExecuteNonQueryAsync(TestContext.Current.CancellationToken);

        var (request, answers) = (Events.Stake(ann.Room!.Name, Bet), new List<AccountReply>());
        games[0].Client.Send(request, answers.Add);
        // Either an answer or the end of the process stops the wait, but only the end passes the
        // next check.
        await games[0].Until(() => answers.Count > 0 || machines[0].HasEnded);
        Assert.Empty(answers);

        games[0].Dispose();
        games[0] = Play("ann", second);
        await games[0].Ask(new DeviceAuthentication());
        // Nothing here sends the stake again: the restarted game does so by itself, and the Id
        // shows that the answer belongs to the old request.
        await games[0].Until(() => games[0].EarlierAnswers.Contains(request.Id));
        Assert.Equal(chips, await games[0].Chips());
    }

    [Fact]
    public async Task Machines_that_were_all_lost_at_once_do_not_wait_for_those_that_were_there_before()
    {
        var database = PostgresServer.NewDatabase(server.Connection);
        string[][] places = [OwnPlace(), OwnPlace()];
        foreach (var place in places) await Join(database, place);
        machines.ForEach(static machine => machine.Kill());

        // Each call adds its process to the list before its first await, so starting them together
        // mixes nothing up. They reuse the places drawn above, which is why four processes leave
        // only two places in the table.
        await Task.WhenAll(places.Select(place => Join(database, place)));
        await using var source = NpgsqlDataSource.Create(database);
        // A machine must restart with its old port. Otherwise, it would count as a new machine, and wait for the old one to answer.
        await using var known = source.CreateCommand("SELECT COUNT(DISTINCT (address, port)) FROM cluster_machines");
        Assert.Equal(2L, await known.ExecuteScalarAsync(TestContext.Current.CancellationToken));
    }

    /// <summary>Seats Ann and Bob at a table on the first machine, and Carl and Dora on the second. Only Ann is connected to the first.</summary>
    private async Task<(Uri First, Uri Second, RoomClient Ann, RoomClient Bob, RoomClient Carl, RoomClient Dora)> SeatFour(string database)
    {
        var (first, second) = (await Join(database), await Join(database));
        var (ann, bob) = (await Connect("ann", first), await Connect("bob", second));
        var (carl, dora) = (await Connect("carl", second), await Connect("dora", second));
        await members.Open(ann);
        await members.Open(carl);
        await JoinThroughLobby(bob, ann);
        await JoinThroughLobby(dora, carl);
        return (first, second, ann, bob, carl, dora);
    }

    /// <summary>An address on this machine that nobody else uses.</summary>
    private static string[] OwnPlace()
    {
        // The numbers stay within the loopback range and avoid 0 and 255 at the end. As the
        // addresses differ, both machines can use the same fixed port.
        var address = $"127.{Random.Shared.Next(1, 255)}.{Random.Shared.Next(255)}.{Random.Shared.Next(1, 255)}";
        return ["--Address", $"http://{address}:5080", "--ClusterAddress", address];
    }

    private Task<Uri> Join(string database, params string[] place) => Start(["--Database", database, "--Cluster", "saloon", .. place]);

    /// <summary>
    /// Port 0 lets the system pick a free port, so the address is known only once the process
    /// reports it. The caller's settings come last, because OwnPlace brings a second --Address that
    /// has to win over this one.
    /// </summary>
    private async Task<Uri> Start(params string[] settings)
    {
        machines.Add(new TestProcess(service.Program, ["--Address", "http://127.0.0.1:0", "--DataFolder", folder.Path, .. settings]));
        return await machines[^1].Address();
    }

    /// <summary>Starts a game that is connected to this machine, but only knows the address of a proxy.</summary>
    private TestGame Play(string name, Uri machine) =>
        new(new("https://poker.example"), Path.Combine(folder.Path, name), network: new SignalRAccountNetwork(machine));

    private async Task<RoomClient> Connect(string name, Uri address)
    {
        var game = Play(name, address);
        games.Add(game);
        await game.Ask(new DeviceAuthentication());
        return await Connect(game, address);
    }

    private async Task<RoomClient> Connect(TestGame game, Uri address)
    {
        var client = await members.Connect(address, game.Client.SessionToken);
        heard[client] = [];
        client.EventReceived += (_, content, _) => heard[client].Add((int)content!);
        return client;
    }

    private async Task JoinThroughLobby(RoomClient guest, RoomClient host)
    {
        guest.EnterLobby();
        await members.Until(() => guest.Rooms.Any(room => room.Name == host.Room!.Name));
        await members.Join(guest, host);
    }

    /// <summary>
    /// Sends the numbers 0 to 99 each way and compares the whole list, so that a swapped event is
    /// noticed too. The list is cleared first, since a pair may talk several times in one test.
    /// </summary>
    private async Task Exchange(RoomClient one, RoomClient other)
    {
        foreach (var (speaker, listener) in new[] { (one, other), (other, one) })
        {
            heard[listener].Clear();
            for (var i = 0; i < 100; i++) speaker.RaiseEvent(8, i);
            await members.Until(() => heard[listener].Count == 100);
            Assert.Equal(Enumerable.Range(0, 100), heard[listener]);
        }
    }
}
