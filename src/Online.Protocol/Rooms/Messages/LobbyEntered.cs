namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The game is in the lobby; the list of rooms follows.</summary>
public sealed record LobbyEntered : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.LobbyEntered;
}
