using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Asks for a place in a room; with IsReturn, for the one kept for the disconnected player.</summary>
public sealed record JoinRoom(string Name, bool IsReturn, string NickName, IReadOnlyDictionary<string, object?> PlayerProperties) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.JoinRoom;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(Name);
        to.Write(IsReturn);
        to.Write(NickName);
        RoomValue.WriteTable(ref to, PlayerProperties);
    }

    internal static JoinRoom Read(ref MessagePackReader from) =>
        new(RoomValue.ReadString(ref from), from.ReadBoolean(), RoomValue.ReadString(ref from), RoomValue.ReadTable(ref from));
}
