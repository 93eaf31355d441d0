namespace Faceoff.Online.Rooms;

/// <summary>A room as the servers see it: it takes one message at a time. Its key is its <see cref="RoomAddress"/>.</summary>
public interface IRoomGrain : IGrainWithStringKey
{
    Task<bool> Tell(Visitor visitor, [Immutable] byte[] message);

    Task Lose(Visitor visitor);
}
