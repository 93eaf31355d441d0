namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The place is given up; no more of that room follows.</summary>
public sealed record RoomLeft : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.RoomLeft;
}
