using System.Collections.Concurrent;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>All rooms and lobbies of a service that runs in a single process: inside the game, or on a server without a cluster.</summary>
/// <param name="send">Sends a message to a connection. Messages have to arrive in the order of the calls.</param>
/// <param name="places">Limits how many members of rooms each IP address can have.</param>
public sealed class RoomHall(Action<string, byte[]> send, TimeProvider clock, RoomSettings settings, Payments payments, Places places) : IRoomHosts
{
    private const string Machine = "here";

    private static readonly Task<string?> Here = Task.FromResult<string?>(Machine);
    private static readonly Task<string?> Nowhere = Task.FromResult<string?>(null);

    private static readonly TimeSpan LongestRest = TimeSpan.FromSeconds(1);

    private readonly ConcurrentDictionary<RoomAddress, Room> rooms = new();
    private readonly Dictionary<string, Lobby> lobbies = [];
    private readonly Bell news = new();

    // The room that each player has entered last.
    private readonly ConcurrentDictionary<string, RoomAddress> seats = new();

    public Task<string?> Tell(RoomAddress address, Visitor visitor, RoomMessage message)
    {
        while (true)
        {
            var room = rooms.GetOrAdd(address, static (address, hall) => hall.Build(address), this);
            lock (room)
            {
                // Try again if another thread has removed the room meanwhile, because it was still empty.
                if (rooms.GetValueOrDefault(address) != room) continue;
                var hasPlace = room.Receive(visitor, message);
                if (!hasPlace) Forget(address, visitor, room);
                Show(address, room);
                return hasPlace ? Here : Nowhere;
            }
        }
    }

    public Task<Departure> Lose(RoomAddress address, Visitor visitor)
    {
        var timeToReturn = TimeSpan.Zero;
        In(address, room =>
        {
            room.Lose(visitor.Connection);
            timeToReturn = room.TimeToReturn(visitor.UserId);
            Forget(address, visitor, room);
        });
        return Task.FromResult(new Departure(Machine, timeToReturn));
    }

    public Task LeaveOthers(RoomAddress address, Visitor visitor)
    {
        RoomAddress? former = null;
        seats.AddOrUpdate(visitor.UserId, address, (_, seat) =>
        {
            former = seat;
            return address;
        });
        return former is { } other && other != address ? In(other, room => room.SendOut(visitor.UserId)) : Task.CompletedTask;
    }

    public Task EnterLobby(string gameVersion, Visitor visitor) => In(gameVersion, lobby => lobby.Enter(visitor.Connection));

    public Task LeaveLobby(string gameVersion, Visitor visitor) => In(gameVersion, lobby => lobby.Leave(visitor.Connection));

    public bool IsLost(string machine) => false;

    /// <summary>
    /// Waits until <see cref="Run"/> has changes to send, or a second has passed: even without changes, Run has to give up the places of players who don't
    /// reconnect in time.
    /// </summary>
    public Task WaitForNews(CancellationToken end) => news.Wait(end, LongestRest);

    /// <summary>Gives up expired places in all rooms, and sends the changes of the lobbies. To be called again and again.</summary>
    public void Run()
    {
        foreach (var (address, _) in rooms) In(address, static room => room.LookAround());
        lock (lobbies)
        {
            foreach (var (version, lobby) in lobbies)
            {
                lobby.Publish();
                if (lobby.IsEmpty) lobbies.Remove(version);
            }
        }
    }

    private Room Build(RoomAddress address) => new(address.Name, send, clock, places, settings.AnyoneMayLead, payments);

    private Task In(RoomAddress address, Action<Room> step)
    {
        if (!rooms.TryGetValue(address, out var room)) return Task.CompletedTask;
        lock (room)
        {
            step(room);
            Show(address, room);
        }

        return Task.CompletedTask;
    }

    private Task In(string gameVersion, Action<Lobby> step)
    {
        lock (lobbies)
        {
            if (!lobbies.TryGetValue(gameVersion, out var lobby)) lobbies[gameVersion] = lobby = new Lobby(send, clock);
            step(lobby);
        }

        return Task.CompletedTask;
    }

    private void Forget(RoomAddress address, Visitor visitor, Room room)
    {
        // Forget the player's room, unless the player is still there over another connection.
        if (!room.Seats(visitor.UserId)) seats.TryRemove(KeyValuePair.Create(visitor.UserId, address));
    }

    private void Show(RoomAddress address, Room room)
    {
        if (room.TakeNews(out var listing))
        {
            In(address.GameVersion, lobby => lobby.Show(address.Name, listing));
            news.Ring();
        }

        if (!room.IsOpen) rooms.TryRemove(KeyValuePair.Create(address, room));
    }
}
