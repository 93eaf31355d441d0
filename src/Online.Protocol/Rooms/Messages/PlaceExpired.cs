using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The room no longer keeps the place of a disconnected player.</summary>
public sealed record PlaceExpired(int ActorNumber) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.PlaceExpired;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
    }

    internal static PlaceExpired Read(ref MessagePackReader from) => new(from.ReadInt32());
}
