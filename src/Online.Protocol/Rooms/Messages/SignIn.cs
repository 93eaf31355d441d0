using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>Signs in the player whose account session has this token. Only games of the same version see each other's rooms.</summary>
public sealed record SignIn(string SessionToken, string GameVersion) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.SignIn;

    private protected override void Write(ref MessagePackWriter to)
    {
        to.Write(SessionToken);
        to.Write(GameVersion);
    }

    internal static SignIn Read(ref MessagePackReader from) => new(RoomValue.ReadString(ref from), RoomValue.ReadString(ref from));
}
