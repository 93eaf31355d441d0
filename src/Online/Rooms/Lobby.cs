using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>Sends the list of open rooms to games of the same version.</summary>
/// <param name="send">Sends a message to a connection. Messages have to arrive in the order of the calls.</param>
public sealed class Lobby(Action<string, byte[]> send, TimeProvider clock)
{
    // The most bytes a second for changes of the room list to each game: strangers can open many rooms, and a connection may be slow.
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
        // Drop the outdated room list, except during the pause between two updates: a new connection then gets the old list, and soon the next update.
        if (!IsResting) list = null;
    }

    /// <summary>Sends the changes of the room list to the connections, if there are any.</summary>
    public void Publish()
    {
        if (changed.Count == 0 || IsResting) return;
        var news = new RoomListChange([.. rooms.Values.Where(room => changed.Contains(room.Name))], [.. changed.Where(name => !rooms.ContainsKey(name))]).ToBytes();
        (lastNews, pause, list) = (clock.GetTimestamp(), TimeSpan.FromSeconds(news.Length / BytesPerSecond), null);
        changed.Clear();
        foreach (var connection in connections) send(connection, news);
    }
}
