using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Rooms;

/// <summary>The open rooms for games of one version, and those who look at them.</summary>
/// <param name="send">Takes a message for a connection; what is sent first arrives first.</param>
public sealed class Lobby(Action<string, byte[]> send)
{
    // In the order of opening: players are sent to the oldest table first.
    private readonly OrderedDictionary<string, ListedRoom> rooms = [];
    private readonly HashSet<string> connections = [];
    private byte[]? list;
    private bool hasNews;

    public void Enter(string connection)
    {
        connections.Add(connection);
        send(connection, new LobbyEntered().ToBytes());
        send(connection, ListMessage());
    }

    public bool IsEmpty => rooms.Count == 0 && connections.Count == 0;

    public void Leave(string connection) => connections.Remove(connection);

    /// <param name="listing">Null when the room is hidden or has ended.</param>
    public void Show(string room, ListedRoom? listing)
    {
        if (ReferenceEquals(rooms.GetValueOrDefault(room), listing)) return;
        if (listing is null)
            rooms.Remove(room);
        else
            rooms[room] = listing;
        (list, hasNews) = (null, true);
    }

    /// <summary>Shows the visitors what has changed, if anything has.</summary>
    public void Publish()
    {
        if (!hasNews) return;

        hasNews = false;
        foreach (var connection in connections) send(connection, ListMessage());
    }

    private byte[] ListMessage() => list ??= new RoomList([.. rooms.Values]).ToBytes();
}
