namespace Faceoff.Online.Rooms.Cluster;

/// <summary>A room as the machines see it: it takes one message at a time. Its key is its <see cref="RoomAddress"/>.</summary>
public interface IRoomGrain : IGrainWithStringKey
{
    /// <returns>The machine on which the visitor has a place after that; null without one.</returns>
    Task<string?> Tell(Visitor visitor, [Immutable] byte[] message);

    Task<Departure> Lose(Visitor visitor);

    Task SendOut(string userId);
}
