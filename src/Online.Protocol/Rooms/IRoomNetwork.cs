namespace Faceoff.Online.Protocol.Rooms;

/// <summary>Connects a game to the room service: over the real network, or in memory.</summary>
public interface IRoomNetwork
{
    /// <summary>The name of the transport, for the debug information on the screen.</summary>
    string Protocol { get; }

    /// <summary>Whether the rooms are in the game's own process, and end with it.</summary>
    bool EndsWithGame => false;

    /// <summary>Starts to open a connection. Messages can be sent at once: they wait until it is open.</summary>
    /// <param name="patience">How long the connection stays open if the game doesn't call <see cref="IRoomConnection.TryReceive"/>.</param>
    IRoomConnection Connect(TimeSpan patience);
}
