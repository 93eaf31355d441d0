using Faceoff.Online.Hosting;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Local;

/// <summary>
/// The room service within one thread, for games that play each other in one process on a clock of their own.
/// The rules are those of the real service. Each game's <see cref="LocalRoomNetwork"/> sets its delays.
/// </summary>
public sealed class LocalRooms : ISessionTokens
{
    private readonly PriorityQueue<Action, (TimeSpan Due, long Number)> underway = new();
    private readonly Dictionary<string, LocalRoomConnection> connections = [];
    private long lastNumber;

    public LocalRooms() => Hall = OpenHall(new(Clock));

    public SteppedClock Clock { get; } = new();

    internal RoomHall Hall { get; private set; }

    /// <summary>The service's records of connected players and of outages; null for rooms without accounts.</summary>
    internal (Visitors All, Silence Silence)? Visitors { get; private set; }

    /// <summary>Whether the service is down.</summary>
    internal bool IsDown { get; private set; }

    /// <summary>Carries out everything that is due by now. Games also call this when they check for messages.</summary>
    public void Run()
    {
        while (underway.TryPeek(out _, out var next) && next.Due <= Clock.Now) underway.Dequeue()();
        Hall.Run();
    }

    /// <summary>Breaks all connections. The rooms stay until <see cref="Start"/> replaces them.</summary>
    /// <param name="silence">How long it takes the games to notice.</param>
    internal void End(TimeSpan silence)
    {
        IsDown = true;
        foreach (var connection in connections.Values) connection.Break(silence, isLastWordLost: true);
    }

    /// <summary>Lets the service answer again, with the same rooms as before.</summary>
    internal void GoOn() => IsDown = false;

    internal void Start(Visitors visitors, Silence silence, Payments payments)
    {
        (Hall, Visitors) = (OpenHall(payments), (visitors, silence));
        IsDown = false;
    }

    /// <summary>Here a session token is simply the user id.</summary>
    Task<string?> ISessionTokens.UserOf(string token, string address) => Task.FromResult(token == "" ? null : token);

    Task<HashSet<string>> ISessionTokens.EndedLately() => Task.FromResult<HashSet<string>>([]);

    internal void At(TimeSpan due, Action happens) => underway.Enqueue(happens, (due, ++lastNumber));

    internal void Add(LocalRoomConnection connection) => connections.Add(connection.Id, connection);

    internal void Remove(LocalRoomConnection connection) => connections.Remove(connection.Id);

    internal void Send(string connection, byte[] message) => connections.GetValueOrDefault(connection)?.Deliver(message);

    private RoomHall OpenHall(Payments payments) => new(Send, Clock, new RoomSettings(AnyoneMayLead: static () => true), payments, new AddressLimits(Clock).Members);
}
