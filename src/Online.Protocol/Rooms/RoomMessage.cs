using System.Buffers;
using Faceoff.Online.Protocol.Rooms.Messages;
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>A message between a game and the room service. Some kinds go both ways: a member sends one, and the service passes it on to the others.</summary>
public abstract record RoomMessage
{
    /// <summary>The longest message that the service accepts. The complete state of a poker table takes up to 2 KB.</summary>
    public const int MaxBytes = 16 * 1024;

    // The buffer for writing messages. Each thread has its own, and uses it again.
    [ThreadStatic]
    private static ArrayBufferWriter<byte>? draft;

    private protected abstract RoomMessageKind Is { get; }

    /// <exception cref="ArgumentException">The message holds a value that <see cref="RoomValue"/> doesn't list.</exception>
    public byte[] ToBytes()
    {
        draft ??= new ArrayBufferWriter<byte>();
        draft.ResetWrittenCount();
        var writer = new MessagePackWriter(draft);
        writer.Write((byte)Is);
        Write(ref writer);
        writer.Flush();
        return draft.WrittenSpan.ToArray();
    }

    /// <returns>Null when the bytes are not exactly one message.</returns>
    public static RoomMessage? FromBytes(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            var reader = new MessagePackReader(bytes);
            var message = Read(ref reader);
            return reader.End ? message : null;
        }
        catch (Exception exception) when (exception
            is MessagePackSerializationException or EndOfStreamException or OverflowException or ArgumentOutOfRangeException)
        {
            return null;
        }
    }

    private protected virtual void Write(ref MessagePackWriter to)
    {
    }

    private static RoomMessage? Read(ref MessagePackReader from) => (RoomMessageKind)from.ReadByte() switch
    {
        RoomMessageKind.SignIn => SignIn.Read(ref from),
        RoomMessageKind.SignedIn => SignedIn.Read(ref from),
        RoomMessageKind.Refused => Refused.Read(ref from),
        RoomMessageKind.EnterLobby => new EnterLobby(),
        RoomMessageKind.LobbyEntered => new LobbyEntered(),
        RoomMessageKind.RoomList => RoomList.Read(ref from),
        RoomMessageKind.CreateRoom => CreateRoom.Read(ref from),
        RoomMessageKind.JoinRoom => JoinRoom.Read(ref from),
        RoomMessageKind.RoomEntered => RoomEntered.Read(ref from),
        RoomMessageKind.LeaveRoom => new LeaveRoom(),
        RoomMessageKind.RoomLeft => new RoomLeft(),
        RoomMessageKind.PlayerEntered => PlayerEntered.Read(ref from),
        RoomMessageKind.PlayerLeft => PlayerLeft.Read(ref from),
        RoomMessageKind.PlaceExpired => PlaceExpired.Read(ref from),
        RoomMessageKind.MasterClient => MasterClient.Read(ref from),
        RoomMessageKind.RoomProperty => RoomProperty.Read(ref from),
        RoomMessageKind.PlayerProperties => PlayerProperties.Read(ref from),
        RoomMessageKind.HideRoom => new HideRoom(),
        RoomMessageKind.RoomEvent => RoomEvent.Read(ref from),
        RoomMessageKind.RoomListChange => RoomListChange.Read(ref from),
        _ => null,
    };
}
