using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>What one member tells all others. The service puts in the sender.</summary>
public sealed record RoomEvent(int Sender, byte Code, object? Content) : RoomMessage
{
    /// <summary>In place of the sender: the service sends it back as well.</summary>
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
