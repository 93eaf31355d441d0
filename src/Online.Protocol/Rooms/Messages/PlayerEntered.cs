/*
 * Carries one PlayerInfo as its whole body: RoomMessage writes the kind before it, and RoomClient
 * hands the decoded player to the joined room.
 */
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>A player has joined or rejoined the room.</summary>
public sealed record PlayerEntered(PlayerInfo Player) : RoomMessage
{
    private protected override RoomMessageKind Is => RoomMessageKind.PlayerEntered;

    private protected override void Write(ref MessagePackWriter to)
    {
        Player.Write(ref to);
    }

    internal static PlayerEntered Read(ref MessagePackReader from) => new(PlayerInfo.Read(ref from));
}
