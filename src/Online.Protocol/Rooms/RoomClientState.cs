namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Where a <see cref="RoomClient"/> stands on its way into a room.</summary>
public enum RoomClientState
{
    Disconnected,
    Connecting,
    ConnectedToMaster,
    EnteringLobby,
    InLobby,
    CreatingRoom,
    JoiningRoom,
    InRoom,
    LeavingRoom,
}
