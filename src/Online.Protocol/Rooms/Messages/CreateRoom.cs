/*
 * Carries all that a new room needs, its own settings as well as its creator's name and
 * properties, in one message. Write and Read turn the fields into MessagePack values and back.
 */
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Opens a room with the sender as its first member and master client.</summary>
public sealed record CreateRoom(
    byte PlayerLimit, int PlaceKeptMilliseconds, IReadOnlyDictionary<string, object?> Properties, string[] ListedProperties,
    string NickName, IReadOnlyDictionary<string, object?> PlayerProperties) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.CreateRoom;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(PlayerLimit);
        to.Write(PlaceKeptMilliseconds);
        RoomValue.WriteTable(ref to, Properties);
        RoomValue.WriteStringArray(ref to, ListedProperties);
        to.Write(NickName);
        RoomValue.WriteTable(ref to, PlayerProperties);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so this order must match Write. The values carry
    /// no names: swapping the two tables on one side would still compile, but mix up room and
    /// player properties.
    /// </summary>
    internal static CreateRoom Read(ref MessagePackReader from) => new(
        from.ReadByte(), from.ReadInt32(), RoomValue.ReadTable(ref from), RoomValue.ReadStringArray(ref from),
        RoomValue.ReadString(ref from), RoomValue.ReadTable(ref from));
}
