using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>The player is signed in, and can enter the lobby or a room.</summary>
/// <param name="Line">The id of this connection, by which the game later asks how many of its messages have arrived.</param>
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
