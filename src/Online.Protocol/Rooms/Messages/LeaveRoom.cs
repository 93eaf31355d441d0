namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Gives the place in the room up.</summary>
public sealed record LeaveRoom : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.LeaveRoom;
}
