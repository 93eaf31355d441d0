using System.Buffers;
using Faceoff.Online.Protocol.Rooms.Messages;
using MessagePack;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>One step in the talk between a game and the room service. Some go both ways: what a member does is what the others then hear of.</summary>
public abstract record RoomMessage
{
    /// <summary>The longest message that the service accepts.</summary>
    public const int MaxBytes = 64 * 1024;

    private protected enum Kind : byte
    {
        SignIn,
        SignedIn,
        Refused,
        EnterLobby,
        LobbyEntered,
        RoomList,
        CreateRoom,
        JoinRoom,
        RoomEntered,
        LeaveRoom,
        RoomLeft,
        PlayerEntered,
        PlayerLeft,
        PlaceExpired,
        MasterClient,
        RoomProperty,
        PlayerProperties,
        HideRoom,
        RoomEvent,
        RoomListChange,
    }

    private protected abstract Kind Is { get; }

    /// <exception cref="ArgumentException">It holds a value that no room carries.</exception>
    public byte[] ToBytes()
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        writer.Write((byte)Is);
        Write(ref writer);
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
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
            // The last two are how the reader takes lengths beyond all bounds.
            return null;
        }
    }

    private protected virtual void Write(ref MessagePackWriter to)
    {
    }

    private static RoomMessage? Read(ref MessagePackReader from) => (Kind)from.ReadByte() switch
    {
        Kind.SignIn => SignIn.Read(ref from),
        Kind.SignedIn => SignedIn.Read(ref from),
        Kind.Refused => Refused.Read(ref from),
        Kind.EnterLobby => new EnterLobby(),
        Kind.LobbyEntered => new LobbyEntered(),
        Kind.RoomList => RoomList.Read(ref from),
        Kind.CreateRoom => CreateRoom.Read(ref from),
        Kind.JoinRoom => JoinRoom.Read(ref from),
        Kind.RoomEntered => RoomEntered.Read(ref from),
        Kind.LeaveRoom => new LeaveRoom(),
        Kind.RoomLeft => new RoomLeft(),
        Kind.PlayerEntered => PlayerEntered.Read(ref from),
        Kind.PlayerLeft => PlayerLeft.Read(ref from),
        Kind.PlaceExpired => PlaceExpired.Read(ref from),
        Kind.MasterClient => MasterClient.Read(ref from),
        Kind.RoomProperty => RoomProperty.Read(ref from),
        Kind.PlayerProperties => PlayerProperties.Read(ref from),
        Kind.HideRoom => new HideRoom(),
        Kind.RoomEvent => RoomEvent.Read(ref from),
        Kind.RoomListChange => RoomListChange.Read(ref from),
        _ => null,
    };
}
