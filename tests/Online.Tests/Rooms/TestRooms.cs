/*
 * Lets several games meet in one `LocalRooms` and writes down what they notice. `Client` ties a
 * game's events to `Reports`, `Run` moves the shared clock and delivers what is due, and `News`
 * hands out the reports and clears them. Nothing arrives without `Run`.
 */
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Tests.Rooms;

/// <summary>Rooms in memory, and the games that meet there, in frames of 50 ms.</summary>
internal sealed class TestRooms
{
    private readonly List<RoomClient> clients = [];

    public LocalRooms Service { get; } = new();

    public List<string> Reports { get; } = [];

    /// <summary>
    /// Only prepares the game; the caller connects it. The handlers are added first, so no event of
    /// the connection is missed.
    /// </summary>
    public RoomClient Client(string userId, out LocalRoomNetwork network)
    {
        network = new LocalRoomNetwork(Service, () => TimeSpan.FromMilliseconds(20));
        var client = new RoomClient(network, Service.Clock) { SessionToken = userId, NickName = userId };
        client.Disconnected += () => Reports.Add($"{userId}: disconnected");
        client.ConnectedToMaster += () => Reports.Add($"{userId}: connected");
        client.LobbyEntered += () => Reports.Add($"{userId}: lobby");
        client.RoomListUpdated += () => Reports.Add($"{userId}: {client.Rooms.Count} rooms");
        client.RoomEntered += () => Reports.Add($"{userId}: in");
        client.JoinFailed += (code, _) => Reports.Add($"{userId}: refused {code}");
        client.PlayerEntered += player => Reports.Add($"{userId}: {player.NickName} in");
        client.PlayerLeft += player => Reports.Add($"{userId}: {player.NickName} out");
        clients.Add(client);
        return client;
    }

    /// <summary>A game that is connected and in no room.</summary>
    public RoomClient Connected(string userId, string version = "128")
    {
        var client = Client(userId, out _);
        client.Connect(version);
        Run();
        return client;
    }

    /// <summary>
    /// The reports of connecting and entering stay in the list until `News` is called.
    /// </summary>
    public RoomClient InNewRoom(string userId, byte playerLimit = 4, int secondsKept = 0)
    {
        var client = Connected(userId);
        client.CreateRoom(new RoomOptions(playerLimit, TimeSpan.FromSeconds(secondsKept), new Dictionary<string, object?> { ["open"] = 1, ["secret"] = 2 }, "open"));
        Run();
        return client;
    }

    public void Run(double seconds = 0.5)
    {
        // A part of a frame counts as a whole one: 0.5 seconds make 10 frames, 0.12 make 3.
        for (var frame = 0; frame < seconds * 20; frame++)
        {
            Service.Clock.Advance(TimeSpan.FromMilliseconds(50));
            // Games are served in the order of their creation. A handler must not create another
            // one, since changing the list breaks the loop.
            foreach (var client in clients) client.Dispatch();
        }
    }

    /// <summary>What was reported since the last look.</summary>
    public string News()
    {
        var news = string.Join(", ", Reports);
        Reports.Clear();
        return news;
    }
}
