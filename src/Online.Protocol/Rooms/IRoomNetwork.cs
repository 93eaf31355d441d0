namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The ground between a game and the room service: the real network, or one in memory with chosen delays.</summary>
public interface IRoomNetwork
{
    /// <summary>The name of the transport, for the debug block.</summary>
    string Protocol { get; }

    /// <summary>The rooms are in this very process: whatever was there in an earlier run is gone.</summary>
    bool EndsWithGame => false;

    /// <summary>Starts a new connection without waiting for it. Messages sent early leave once it stands.</summary>
    /// <param name="patience">How long the connection lives on when nobody calls <see cref="IRoomConnection.TryReceive"/>.</param>
    IRoomConnection Connect(TimeSpan patience);
}
