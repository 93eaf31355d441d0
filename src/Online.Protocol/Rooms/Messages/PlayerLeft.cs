using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Somebody left the room, or dropped out and may come back.</summary>
public sealed record PlayerLeft(int ActorNumber, bool MayReturn) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.PlayerLeft;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
        to.Write(MayReturn);
    }

    internal static PlayerLeft Read(ref MessagePackReader from) => new(from.ReadInt32(), from.ReadBoolean());
}
