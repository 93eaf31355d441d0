namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Removes the room from the lobby's list for good.</summary>
public sealed record HideRoom : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.HideRoom;
}
