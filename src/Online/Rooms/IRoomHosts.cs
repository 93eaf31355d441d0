using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>Reaches the rooms and lobbies wherever they are kept: in this process, or on any machine of a cluster.</summary>
public interface IRoomHosts
{
    /// <returns>The machine on which the visitor has a place in the room after that; null without one.</returns>
    Task<string?> Tell(RoomAddress room, Visitor visitor, RoomMessage message);

    Task<Departure> Lose(RoomAddress room, Visitor visitor);

    /// <summary>The visitor has sat down in a room. Nobody sits in two: whoever came in earlier for the same player is sent out of the other.</summary>
    Task LeaveOthers(RoomAddress room, Visitor visitor);

    Task EnterLobby(string gameVersion, Visitor visitor);

    Task LeaveLobby(string gameVersion, Visitor visitor);

    /// <summary>Whether a machine is gone, and its rooms with it.</summary>
    bool IsLost(string machine);
}
