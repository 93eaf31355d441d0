/*
 * Encodes one member as five fields in a row, with no message kind or header of its own, so that
 * PlayerEntered and RoomEntered can embed it.
 */
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms.Messages;

/// <summary>What the service tells the other members about a member.</summary>
public sealed record PlayerInfo(int ActorNumber, string UserId, string NickName, bool IsInactive, IReadOnlyDictionary<string, object?> Properties)
{
    internal void Write(ref MessagePackWriter to)
    {
        to.Write(ActorNumber);
        to.Write(UserId);
        to.Write(NickName);
        to.Write(IsInactive);
        RoomValue.WriteTable(ref to, Properties);
    }

    /// <summary>
    /// The arguments are read from left to right, so their order must match Write.
    /// </summary>
    internal static PlayerInfo Read(ref MessagePackReader from) =>
        new(from.ReadInt32(), RoomValue.ReadString(ref from), RoomValue.ReadString(ref from), from.ReadBoolean(), RoomValue.ReadTable(ref from));
}
