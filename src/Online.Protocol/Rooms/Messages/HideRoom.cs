namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Takes the room off the lobby list for good.</summary>
public sealed record HideRoom : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.HideRoom;
}
