using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Makes a member master client: the game that leads the room.</summary>
public sealed record MasterClient(int ActorNumber) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.MasterClient;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
    }

    internal static MasterClient Read(ref MessagePackReader from) => new(from.ReadInt32());
}
