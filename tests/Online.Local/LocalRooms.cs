using Faceoff.Online.Rooms;

namespace Faceoff.Online.Local;

/// <summary>
/// The room service within one thread, for games that play each other in one process on a clock of their own.
/// The rules are those of the real service; the network between is as slow as each game's way is made.
/// </summary>
public sealed class LocalRooms : ISessionTokens
{
    private readonly PriorityQueue<Action, (TimeSpan Due, long Number)> underway = new();
    private readonly Dictionary<string, LocalRoomConnection> connections = [];
    private long lastNumber;

    public LocalRooms() => Hall = new RoomHall(Send, Clock, new RoomSettings(AnyoneMayLead: static () => true));

    public SteppedClock Clock { get; } = new();

    internal RoomHall Hall { get; }

    /// <summary>Lets whatever is due by now happen. Games do so by themselves when they look for messages.</summary>
    public void Run()
    {
        while (underway.TryPeek(out _, out var next) && next.Due <= Clock.Now) underway.Dequeue()();
        Hall.Run();
    }

    /// <summary>Here a session token is simply the user id.</summary>
    Task<string?> ISessionTokens.UserOf(string token) => Task.FromResult(token == "" ? null : token);

    Task<HashSet<string>> ISessionTokens.EndedLately() => Task.FromResult<HashSet<string>>([]);

    internal void At(TimeSpan due, Action happens) => underway.Enqueue(happens, (due, ++lastNumber));

    internal void Add(LocalRoomConnection connection) => connections.Add(connection.Id, connection);

    internal void Remove(LocalRoomConnection connection) => connections.Remove(connection.Id);

    internal void Send(string connection, byte[] message) => connections.GetValueOrDefault(connection)?.Deliver(message);
}
