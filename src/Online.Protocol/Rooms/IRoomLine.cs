namespace Faceoff.Online.Protocol.Rooms;

/// <summary>What a <see cref="RoomConnection"/> sends its messages over. It is opened once.</summary>
public interface IRoomLine : IAsyncDisposable
{
    /// <summary>Others may be in the room, and wait when this game stands still.</summary>
    bool HasCompany => true;

    /// <param name="receive">Takes each message from the service, one at a time.</param>
    /// <param name="hangUp">To be called when the service is gone, or wants no more of this game.</param>
    Task Open(Action<byte[]> receive, Action hangUp, CancellationToken end);

    /// <summary>Done when the next message may follow.</summary>
    Task Send(byte[] message, CancellationToken end);
}
