namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Gives up the place in the room.</summary>
public sealed record LeaveRoom : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.LeaveRoom;
}
