using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>Reaches the rooms and lobbies wherever they are kept: in this process, or on any machine of a cluster.</summary>
public interface IRoomHosts
{
    /// <returns>The machine of the room if the visitor has a place there after the message; otherwise null.</returns>
    Task<string?> Tell(RoomAddress room, Visitor visitor, RoomMessage message);

    Task<Departure> Lose(RoomAddress room, Visitor visitor);

    /// <summary>Sends the player out of any other room than this one, which the visitor has just entered: nobody sits in two.</summary>
    Task LeaveOthers(RoomAddress room, Visitor visitor);

    Task EnterLobby(string gameVersion, Visitor visitor);

    Task LeaveLobby(string gameVersion, Visitor visitor);

    /// <summary>Whether a machine is gone, and its rooms with it.</summary>
    bool IsLost(string machine);
}
