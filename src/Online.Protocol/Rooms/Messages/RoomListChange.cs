using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The changes to the <see cref="RoomList"/> since the last message about it: new and changed rooms, and the names of rooms that are gone.</summary>
public sealed record RoomListChange(IReadOnlyList<ListedRoom> Changed, string[] Gone) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.RoomListChange;

    private protected override void Write(ref MessagePackWriter to)
    {
        RoomList.Write(ref to, Changed);
        RoomValue.WriteStringArray(ref to, Gone);
    }

    internal static RoomListChange Read(ref MessagePackReader from) => new(RoomList.ReadRooms(ref from), RoomValue.ReadStringArray(ref from));
}
