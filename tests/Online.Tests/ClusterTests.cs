using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Tests;

/// <summary>Two processes and one database server act as one service, also when one of them is killed.</summary>
public sealed class ClusterTests(PostgresServer server) : IClassFixture<PostgresServer>, IDisposable
{
    private readonly TestFolder folder = new();
    private readonly List<TestProcess> machines = [];
    private readonly List<RoomClient> members = [];
    private readonly List<TestGame> games = [];
    private readonly Dictionary<RoomClient, List<int>> heard = [];

    public void Dispose()
    {
        members.ForEach(static member => member.Dispose());
        games.ForEach(static game => game.Dispose());
        machines.ForEach(static machine => machine.Dispose());
        folder.Dispose();
    }

    [Fact]
    public async Task Players_of_two_machines_sit_at_one_table_and_a_lost_machine_takes_only_its_own_along()
    {
        var database = PostgresServer.NewDatabase(server.Connection);
        var first = await Start(database);
        var second = await Start(database);
        var (ann, bob) = (await Connect("ann", first), await Connect("bob", second));
        var (carl, dora) = (await Connect("carl", second), await Connect("dora", second));
        await Open(ann);
        await Open(carl);
        await JoinThroughLobby(bob, ann);
        await JoinThroughLobby(dora, carl);
        await Exchange(ann, bob);
        await Exchange(carl, dora);

        var chips = await games[0].Chips();
        for (var i = 0; i < games.Count; i++) Assert.False((await games[i].Ask(Events.Chips(100 * (i + 1)))).HasErrors);
        games[0].Client.Send(Events.Chips(7));
        machines[0].Kill();

        await Exchange(carl, dora);
        await Until(() => !ann.IsConnected && !bob.IsConnected);
        await Exchange(carl, dora);

        // Whoever played there goes on elsewhere, and brings along what was not answered.
        games[0].Dispose();
        games[0] = new TestGame(second, Path.Combine(folder.Path, "ann"));
        await games[0].Ask(new DeviceAuthentication());
        Assert.Equal(chips + 107, await games[0].Chips());
        for (var i = 1; i < games.Count; i++) Assert.Equal(chips + (100 * (i + 1)), await games[i].Chips());
        ann = await Connect(games[0], second);
        await JoinThroughLobby(ann, carl);
        await Exchange(carl, ann);
    }

    private async Task<Uri> Start(string database)
    {
        machines.Add(new TestProcess(
            "Faceoff.Online.dll", "--Address", "http://127.0.0.1:0", "--DataFolder", folder.Path, "--TablesFolder", folder.Path,
            "--Database", database, "--Cluster", "saloon"));
        return await machines[^1].Address();
    }

    private async Task<RoomClient> Connect(string name, Uri address)
    {
        var game = new TestGame(address, Path.Combine(folder.Path, name));
        games.Add(game);
        await game.Ask(new DeviceAuthentication());
        return await Connect(game, address);
    }

    private async Task<RoomClient> Connect(TestGame game, Uri address)
    {
        var client = new RoomClient(new SignalRRoomNetwork(address), TimeProvider.System) { SessionToken = game.Client.SessionToken };
        client.EventReceived += (_, content, _) => heard[client].Add((int)content!);
        members.Add(client);
        heard[client] = [];
        client.Connect("128");
        await Until(() => client.IsConnected);
        return client;
    }

    private async Task Open(RoomClient host)
    {
        host.CreateRoom(new RoomOptions(4, TimeSpan.Zero, new Dictionary<string, object?> { ["TableNumber"] = 3 }, "TableNumber"));
        await Until(() => host.IsInRoom);
    }

    private async Task JoinThroughLobby(RoomClient guest, RoomClient host)
    {
        guest.EnterLobby();
        await Until(() => guest.Rooms.Any(room => room.Name == host.Room!.Name));
        guest.JoinRoom(host.Room!.Name);
        await Until(() => guest.IsInRoom);
    }

    private async Task Exchange(RoomClient one, RoomClient other)
    {
        foreach (var (speaker, listener) in new[] { (one, other), (other, one) })
        {
            heard[listener].Clear();
            for (var i = 0; i < 100; i++) speaker.RaiseEvent(8, i);
            await Until(() => heard[listener].Count == 100);
            Assert.Equal(Enumerable.Range(0, 100), heard[listener]);
        }
    }

    private Task Until(Func<bool> happened) => Patience.Until(happened, () => members.ForEach(static client => client.Dispatch()));
}
