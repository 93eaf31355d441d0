using System.Diagnostics.CodeAnalysis;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>One connection to the room service. Messages arrive whole and in order, or the connection is closed.</summary>
public interface IRoomConnection
{
    /// <summary>Whether it has ended, or never came about. What arrived before can still be received.</summary>
    bool IsClosed { get; }

    void Send(byte[] message);

    bool TryReceive([NotNullWhen(true)] out byte[]? message);

    /// <summary>Ends the connection once all that was sent has left.</summary>
    void Close();
}
