using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>
/// The room service within one thread, for games that play each other in one process on a clock of their own.
/// The rules are those of the real service; the network between is as slow as each game's way is made.
/// </summary>
public sealed class LocalRooms : IRoomHosts, ISessionTokens
{
    private readonly PriorityQueue<Action, (TimeSpan Due, long Number)> underway = new();
    private readonly Dictionary<RoomAddress, Room> rooms = [];
    private readonly Dictionary<string, Lobby> lobbies = [];
    private readonly Dictionary<string, LocalRoomConnection> connections = [];
    private long lastNumber;

    public SteppedClock Clock { get; } = new();

    /// <summary>Lets whatever is due by now happen. Games do so by themselves when they look for messages.</summary>
    public void Run()
    {
        while (underway.TryPeek(out _, out var next) && next.Due <= Clock.Now) underway.Dequeue()();
        foreach (var (address, room) in rooms)
        {
            room.ExpirePlaces();
            Show(address, room);
        }
    }

    /// <summary>Here a session token is simply the user id.</summary>
    Task<string?> ISessionTokens.UserOf(string token) => Task.FromResult(token == "" ? null : token);

    Task<bool> IRoomHosts.Tell(RoomAddress address, Visitor visitor, byte[] message)
    {
        if (!rooms.TryGetValue(address, out var room)) rooms[address] = room = new Room(address.Name, Send, Clock, anyoneMayLead: true);
        var hasPlace = room.Receive(visitor, RoomMessage.FromBytes(message));
        Show(address, room);
        return Task.FromResult(hasPlace);
    }

    Task IRoomHosts.Lose(RoomAddress address, Visitor visitor)
    {
        if (rooms.TryGetValue(address, out var room))
        {
            room.Lose(visitor);
            Show(address, room);
        }

        return Task.CompletedTask;
    }

    Task IRoomHosts.EnterLobby(string gameVersion, Visitor visitor)
    {
        LobbyOf(gameVersion).Enter(visitor.Connection);
        return Task.CompletedTask;
    }

    Task IRoomHosts.LeaveLobby(string gameVersion, Visitor visitor)
    {
        LobbyOf(gameVersion).Leave(visitor.Connection);
        return Task.CompletedTask;
    }

    internal void At(TimeSpan due, Action happens) => underway.Enqueue(happens, (due, ++lastNumber));

    internal void Add(LocalRoomConnection connection) => connections.Add(connection.Id, connection);

    internal void Remove(LocalRoomConnection connection) => connections.Remove(connection.Id);

    internal void Send(string connection, byte[] message) => connections.GetValueOrDefault(connection)?.Deliver(message);

    private Lobby LobbyOf(string gameVersion)
    {
        if (!lobbies.TryGetValue(gameVersion, out var lobby)) lobbies[gameVersion] = lobby = new Lobby(Send);
        return lobby;
    }

    private void Show(RoomAddress address, Room room)
    {
        var lobby = LobbyOf(address.GameVersion);
        lobby.Show(address.Name, room.Listing);
        lobby.Publish();
        if (!room.IsOpen) rooms.Remove(address);
    }
}
