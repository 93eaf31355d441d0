/*
 * Encodes the lobby's list of rooms, which replaces the client's whole list on arrival.
 * RoomListChange uses the same static Write and ReadRooms for its changed rooms, so a new layout
 * here alters both messages.
 */
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>All rooms that the lobby shows, the oldest first.</summary>
public sealed record RoomList(IReadOnlyList<ListedRoom> Rooms) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.RoomList;

    private protected override void Write(ref MessagePackWriter to) => Write(ref to, Rooms);

    internal static RoomList Read(ref MessagePackReader from) => new(ReadRooms(ref from));

    internal static void Write(ref MessagePackWriter to, IReadOnlyList<ListedRoom> rooms)
    {
        to.WriteArrayHeader(rooms.Count);
        foreach (var room in rooms)
        {
            to.Write(room.Name);
            to.Write(room.PlayerCount);
            RoomValue.WriteTable(ref to, room.Properties);
        }
    }

    /// <summary>
    /// Stops right after the last room, because in a RoomListChange the names of the gone rooms
    /// follow. A header of 0 gives an empty array.
    /// </summary>
    internal static ListedRoom[] ReadRooms(ref MessagePackReader from)
    {
        var rooms = new ListedRoom[from.ReadArrayHeader()];
        for (var i = 0; i < rooms.Length; i++)
            rooms[i] = new ListedRoom(RoomValue.ReadString(ref from), from.ReadInt32(), RoomValue.ReadTable(ref from));
        return rooms;
    }
}
