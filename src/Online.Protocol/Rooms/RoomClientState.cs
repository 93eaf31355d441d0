namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The states of a <see cref="RoomClient"/> on the way into a room.</summary>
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
