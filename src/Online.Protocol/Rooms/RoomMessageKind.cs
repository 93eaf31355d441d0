namespace Faceoff.Online.Protocol.Rooms;

/// <summary>
/// The kinds of <see cref="RoomMessage"/>. A message begins with the number of its kind. Add new numbers, but never change one: older games use them, too.
/// </summary>
public enum RoomMessageKind : byte
{
    SignIn = 0,
    SignedIn = 1,
    Refused = 2,
    EnterLobby = 3,
    LobbyEntered = 4,
    RoomList = 5,
    CreateRoom = 6,
    JoinRoom = 7,
    RoomEntered = 8,
    LeaveRoom = 9,
    RoomLeft = 10,
    PlayerEntered = 11,
    PlayerLeft = 12,
    PlaceExpired = 13,
    MasterClient = 14,
    RoomProperty = 15,
    PlayerProperties = 16,
    HideRoom = 17,
    RoomEvent = 18,
    RoomListChange = 19,
}
