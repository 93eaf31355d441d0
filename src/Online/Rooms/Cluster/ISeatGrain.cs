namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Knows the room in which a player sits. Its key is the user id.</summary>
public interface ISeatGrain : IGrainWithStringKey
{
    /// <returns>The room in which the player sat before; null if there was none.</returns>
    Task<string?> Take(string room);
}
