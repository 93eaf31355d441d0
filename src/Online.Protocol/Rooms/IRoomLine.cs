namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Carries the messages of a <see cref="RoomConnection"/>, over the network or in memory. Opened only once.</summary>
public interface IRoomLine : IAsyncDisposable
{
    /// <summary>Whether there may be other players in the room, who have to wait if this game hangs.</summary>
    bool HasCompany => true;

    /// <param name="receive">Called with each message from the service, one at a time.</param>
    /// <param name="hangUp">To be called when the connection is lost, or the service has closed it.</param>
    Task Open(Action<byte[]> receive, Action hangUp, CancellationToken end);

    /// <summary>Sends a message. The task ends when the next message can be sent.</summary>
    Task Send(byte[] message, CancellationToken end);
}
