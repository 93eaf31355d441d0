using Faceoff.Game.Clients;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// Several games in one process, connected through the room service's own rules and stepped in turn. All chance in a run comes from one seed,
/// which a failure names. With FACEOFF_LOG, each game writes its log into that folder.
/// </summary>
public abstract class RoomRun : IDisposable
{
    private const double Frame = 0.05;

    private readonly LocalRooms rooms = new();
    private readonly List<string> story = [];
    private readonly List<RoomClient> strangers = [];

    /// <param name="seed">None for that of all tests.</param>
    protected RoomRun(int? seed = null)
    {
        Seed = seed ?? TestSeed.Value;
        Chance = new SeededRandom(Seed);
    }

    protected int Seed { get; }

    protected Random Chance { get; }

    protected List<IGameClient> Clients { get; } = [];

    protected Dictionary<IGameClient, LocalRoomNetwork> Networks { get; } = [];

    protected TimeSpan Now => rooms.Clock.Now;

    public void Dispose()
    {
        foreach (var client in Clients) client.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts one more game.</summary>
    /// <param name="longestDelay">Of each message on its way from or to the room, in seconds.</param>
    /// <param name="shortestDelay">Likewise.</param>
    protected IGameClient Open(double longestDelay = 0.2, double shortestDelay = 0)
    {
        var network = new LocalRoomNetwork(
            rooms, () => TimeSpan.FromSeconds(shortestDelay + ((longestDelay - shortestDelay) * Chance.NextDouble())));
        var name = "Player " + (Networks.Count + 1);
        var client = GameContext.Open<IGameClient>(typeof(GameClient), name, network, rooms.Clock, Chance.Next());
        Clients.Add(client);
        Networks.Add(client, network);
        return client;
    }

    /// <summary>Somebody comes to the rooms without a game, and does only what the test says.</summary>
    protected RoomClient Intrude()
    {
        var name = "Stranger " + (strangers.Count + 1);
        var stranger = new RoomClient(new LocalRoomNetwork(rooms, static () => TimeSpan.Zero), rooms.Clock) { SessionToken = name, NickName = name };
        strangers.Add(stranger);
        stranger.Connect(VersionChecker.LocalBundleVersion.ToString(GameCulture.Numbers));
        PlayUntil(() => stranger.IsOnMasterServer, within: 5);
        return stranger;
    }

    /// <summary>Lets clients meet at a table: the first opens the room, the others find it.</summary>
    protected void Meet(int table, params IGameClient[] clients)
    {
        foreach (var client in clients)
        {
            if (client.Sight is { IsConnecting: false, IsInRoom: false }) client.GoToTable(table);
            PlayUntil(() => client.Sight.IsInRoom, within: 15);
        }
    }

    /// <summary>Ends a game as if its process were killed. The room notices after a while, or at once.</summary>
    protected void Kill(IGameClient client, double noticedAfter = 0)
    {
        Networks[client].Break(TimeSpan.FromSeconds(noticedAfter));
        Clients.Remove(client);
        client.Dispose();
    }

    /// <summary>The name of the event that a game has raised last.</summary>
    protected static string LastWord(IGameClient client)
    {
        var answer = new string[1];
        client.Do(nameof(GameClient.TellLastWord), (object)answer);
        return answer[0];
    }

    /// <summary>What somebody has who is gone from a table.</summary>
    protected int TakenHome(IGameClient client)
    {
        var answer = new int[1];
        client.Do(nameof(GameClient.TellTakings), Networks[client].WordsPassedOn, answer);
        return answer[0];
    }

    /// <summary>Plays some more hands, in which nobody may fall out of step.</summary>
    protected void PlayHands(int count)
    {
        var last = Clients.Max(static client => client.Sight.Hand) + count;
        while (Clients.Exists(client => client.Sight.Hand < last))
        {
            var hand = Clients.Min(static client => client.Sight.Hand);
            PlayUntil(() => Clients.TrueForAll(client => client.Sight.Hand > hand), within: 600);
            AssertNoComplaints();
        }
    }

    protected void Step()
    {
        rooms.Clock.Advance(TimeSpan.FromSeconds(Frame));
        foreach (var stranger in strangers) stranger.Dispatch();
        foreach (var client in Clients.ToArray()) Step(client, Frame);
    }

    protected virtual void Step(IGameClient client, double seconds) => client.Step(seconds);

    /// <summary>Notes something for the report of a failure.</summary>
    protected void Happens(string what, IGameClient client) => story.Add($"{Now:hh\\:mm\\:ss} {client.Name} {what} in hand {client.Sight.Hand}, move {client.Sight.Move}");

    protected void PlayFor(double seconds)
    {
        for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end;) Step();
    }

    /// <summary>Plays until something has happened. Where it doesn't for so long, somebody is stuck.</summary>
    protected void PlayUntil(Func<bool> hasHappened, double within)
    {
        for (var end = Now + TimeSpan.FromSeconds(within); !hasHappened(); Step())
        {
            if (Now > end) Fail("Nothing goes on");
        }
    }

    protected void AssertNoComplaints()
    {
        string[] complaints = [.. Clients.SelectMany(static client => client.TakeComplaints())];
        if (complaints.Length > 0) Fail(string.Join('\n', complaints.Take(20)));
    }

    protected void Fail(string reason) =>
        Assert.Fail(string.Join(
            '\n',
            [reason, $"Seed {Seed}, after {Now}", .. story.TakeLast(10), .. Clients.Select(static client => $"{client.Name}: {client.Sight}"),
            .. Clients.SelectMany(static client => client.TakeComplaints()).Take(20)]));
}
