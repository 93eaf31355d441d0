using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>What has happened to the <see cref="RoomList"/> since the last look: rooms that are new or different, and the names of those gone.</summary>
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
