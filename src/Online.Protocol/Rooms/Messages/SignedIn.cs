using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The service knows the player and is ready for the lobby or a room.</summary>
public sealed record SignedIn(string UserId) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.SignedIn;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(UserId);
    }

    internal static SignedIn Read(ref MessagePackReader from) => new(RoomValue.ReadString(ref from));
}
