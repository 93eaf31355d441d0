namespace Faceoff.Online.Rooms.Cluster;

/// <summary>A room that all machines can call. It takes one message at a time. Its key is its <see cref="RoomAddress"/>.</summary>
public interface IRoomGrain : IGrainWithStringKey
{
    /// <returns>The machine on which the room runs; null if the visitor has no place in the room after the message.</returns>
    Task<string?> Tell(Visitor visitor, [Immutable] byte[] message);

    Task<Departure> Lose(Visitor visitor);

    Task SendOut(string userId);
}
