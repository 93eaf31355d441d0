using Faceoff.Game.Clients;
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>
/// Several games in one process, connected through the room service's own rules. They play their frames in turn. All random numbers come from one seed, which a
/// failure names. If FACEOFF_LOG names a folder, each game writes its log there.
/// </summary>
public abstract class RoomRun : IDisposable
{
    private const double Frame = 0.05;

    private readonly LocalRooms rooms = new();
    private readonly List<string> story = [];
    private readonly List<RoomClient> strangers = [];

    /// <param name="seed">The seed of all random numbers; null for the seed that all tests share.</param>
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
    /// <param name="longestDelay">The longest delay of a message, in seconds.</param>
    /// <param name="shortestDelay">The shortest delay of a message, in seconds.</param>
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

    /// <summary>Connects a client without a game, which does only what the test says.</summary>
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

    /// <summary>Ends a game as if its process were killed. The room notices this after <paramref name="noticedAfter"/> seconds.</summary>
    protected void Kill(IGameClient client, double noticedAfter = 0)
    {
        Networks[client].Break(TimeSpan.FromSeconds(noticedAfter));
        Clients.Remove(client);
        client.Dispose();
    }

    /// <summary>Returns the name of the last event that a game has sent.</summary>
    protected static string LastWord(IGameClient client)
    {
        var answer = new string[1];
        client.Do(nameof(GameClient.TellLastWord), (object)answer);
        return answer[0];
    }

    /// <summary>Returns the chips that a player has taken home from the last table.</summary>
    protected int TakenHome(IGameClient client)
    {
        var answer = new int[1];
        client.Do(nameof(GameClient.TellTakings), Networks[client].WordsPassedOn, answer);
        return answer[0];
    }

    /// <summary>Plays some more hands. Fails if a game reports an error or a desync.</summary>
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

    /// <summary>Notes what happens to a client, for the message of a later failure.</summary>
    protected void Happens(string what, IGameClient client) => story.Add($"{Now:hh\\:mm\\:ss} {client.Name} {what} in hand {client.Sight.Hand}, move {client.Sight.Move}");

    protected void PlayFor(double seconds)
    {
        for (var end = Now + TimeSpan.FromSeconds(seconds); Now < end;) Step();
    }

    /// <summary>Plays until something has happened. Fails if that takes too long.</summary>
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
