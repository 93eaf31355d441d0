namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The player has left the room. No more messages about the room follow.</summary>
public sealed record RoomLeft : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.RoomLeft;
}
