namespace Faceoff.Online.Rooms.Cluster;

/// <summary>A lobby that all machines can call. Its key is the version of the games that meet in it.</summary>
public interface ILobbyGrain : IGrainWithStringKey
{
    Task Enter(string connection);

    Task Leave(string connection);

    /// <param name="listing">A list with this room only; null if the lobby must not show the room.</param>
    Task Show(string room, [Immutable] byte[]? listing);
}
