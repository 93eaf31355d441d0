using System.Diagnostics.CodeAnalysis;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>One connection to the room service. Messages arrive whole and in order, or the connection is closed.</summary>
public interface IRoomConnection
{
    /// <summary>Whether the connection has ended, or could not be opened. Messages that arrived before can still be received.</summary>
    bool IsClosed { get; }

    void Send(byte[] message);

    bool TryReceive([NotNullWhen(true)] out byte[]? message);

    /// <summary>Closes the connection after all waiting messages have been sent.</summary>
    void Close();
}
