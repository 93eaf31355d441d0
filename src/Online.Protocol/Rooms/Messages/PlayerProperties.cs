using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Changes some of the sender's properties. The service sets <see cref="ActorNumber"/> to the sender's number.</summary>
public sealed record PlayerProperties(int ActorNumber, IReadOnlyDictionary<string, object?> Changed) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.PlayerProperties;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
        RoomValue.WriteTable(ref to, Changed);
    }

    internal static PlayerProperties Read(ref MessagePackReader from) => new(from.ReadInt32(), RoomValue.ReadTable(ref from));
}
