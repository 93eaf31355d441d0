using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>Reaches the rooms and lobbies wherever they are kept: in this process, or on any machine of a cluster.</summary>
public interface IRoomHosts
{
    /// <returns>The name of the machine that runs the room; null if the visitor has no place in the room after the message.</returns>
    Task<string?> Tell(RoomAddress room, Visitor visitor, RoomMessage message);

    Task<Departure> Lose(RoomAddress room, Visitor visitor);

    /// <summary>After a player has entered <paramref name="room"/>, disconnects him or her from the previous room: nobody can play in two rooms.</summary>
    Task LeaveOthers(RoomAddress room, Visitor visitor);

    Task EnterLobby(string gameVersion, Visitor visitor);

    Task LeaveLobby(string gameVersion, Visitor visitor);

    /// <summary>Whether a machine is gone, and its rooms with it.</summary>
    bool IsLost(string machine);
}
