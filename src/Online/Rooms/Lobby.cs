using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>Sends the list of open rooms to games. Each version of the game has its own lobby.</summary>
/// <param name="send">Sends a message to a connection. Messages have to arrive in the order of the calls.</param>
public sealed class Lobby(Action<string, byte[]> send, TimeProvider clock)
{
    // The most bytes per second that the lobby sends to each game when rooms change. Even a slow connection must keep up if strangers open many rooms.
    private const double BytesPerSecond = 32 * 1024;

    // In the order of opening: players are sent to the oldest table first.
    private readonly OrderedDictionary<string, ListedRoom> rooms = [];
    private readonly HashSet<string> connections = [];
    private readonly HashSet<string> changed = [];

    // The room list for new connections; null after a change.
    private byte[]? list;
    private long lastNews;
    private TimeSpan pause;

    public bool IsEmpty => rooms.Count == 0 && connections.Count == 0;

    private bool IsResting => clock.GetElapsedTime(lastNews) < pause;

    public void Enter(string connection)
    {
        connections.Add(connection);
        send(connection, new LobbyEntered().ToBytes());
        send(connection, list ??= new RoomList([.. rooms.Values]).ToBytes());
    }

    public void Leave(string connection) => connections.Remove(connection);

    /// <param name="listing">Null when the room is hidden or has ended.</param>
    public void Show(string room, ListedRoom? listing)
    {
        if (listing is not null) rooms[room] = listing;
        else if (!rooms.Remove(room)) return;
        changed.Add(room);
        // Keep the old room list during the pause between two updates: a new connection can start with the old list, as the next update corrects it.
        if (!IsResting) list = null;
    }

    /// <summary>If the room list has changed, sends the changes to all connections in the lobby. Does nothing during the pause after an update.</summary>
    public void Publish()
    {
        if (changed.Count == 0 || IsResting) return;
        var news = new RoomListChange([.. rooms.Values.Where(room => changed.Contains(room.Name))], [.. changed.Where(name => !rooms.ContainsKey(name))]).ToBytes();
        (lastNews, pause, list) = (clock.GetTimestamp(), TimeSpan.FromSeconds(news.Length / BytesPerSecond), null);
        changed.Clear();
        foreach (var connection in connections) send(connection, news);
    }
}
