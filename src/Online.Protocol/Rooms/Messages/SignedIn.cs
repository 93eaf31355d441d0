using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The service knows the player and is ready for the lobby or a room.</summary>
/// <param name="Line">What the service calls this connection. It can be asked about it when that is gone.</param>
public sealed record SignedIn(string UserId, string Line) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.SignedIn;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(UserId);
        to.Write(Line);
    }

    internal static SignedIn Read(ref MessagePackReader from) => new(RoomValue.ReadString(ref from), RoomValue.ReadString(ref from));
}
