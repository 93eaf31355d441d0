namespace Faceoff.Online.Rooms;

/// <summary>Reaches the rooms and lobbies wherever they are kept: in grains, or in the memory of a test.</summary>
public interface IRoomHosts
{
    /// <returns>Whether the visitor has a place in the room after that.</returns>
    Task<bool> Tell(RoomAddress room, Visitor visitor, byte[] message);

    Task Lose(RoomAddress room, Visitor visitor);

    Task EnterLobby(string gameVersion, Visitor visitor);

    Task LeaveLobby(string gameVersion, Visitor visitor);
}
