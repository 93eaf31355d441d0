using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The service refuses a sign-in or a place in a room, or ends the player's stay there.</summary>
public sealed record Refused(int Code, string Reason) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.Refused;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(Code);
        to.Write(Reason);
    }

    internal static Refused Read(ref MessagePackReader from) => new(from.ReadInt32(), RoomValue.ReadString(ref from));
}
