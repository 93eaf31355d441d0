using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>An event that one member sends to all others. The service fills in the sender's number.</summary>
public sealed record RoomEvent(int Sender, byte Code, object? Content) : RoomMessage
{
    /// <summary>The value of <see cref="Sender"/> that asks the service to echo the event.</summary>
    public const int ComesBack = -1;

    private protected override RoomMessageKind Is => RoomMessageKind.RoomEvent;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(Sender);
        to.Write(Code);
        RoomValue.Write(ref to, Content);
    }

    internal static RoomEvent Read(ref MessagePackReader from) => new(from.ReadInt32(), from.ReadByte(), RoomValue.Read(ref from));
}
