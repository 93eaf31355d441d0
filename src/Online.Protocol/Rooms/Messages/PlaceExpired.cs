using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Somebody who dropped out long ago has lost the place.</summary>
public sealed record PlaceExpired(int ActorNumber) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.PlaceExpired;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
    }

    internal static PlaceExpired Read(ref MessagePackReader from) => new(from.ReadInt32());
}
