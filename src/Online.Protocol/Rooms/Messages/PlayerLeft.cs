using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>A player has left the room, or was disconnected and may return.</summary>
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
