namespace Faceoff.Online.Rooms.Cluster;

/// <summary>A lobby as the machines see it. Its key is the version of the games that meet in it.</summary>
public interface ILobbyGrain : IGrainWithStringKey
{
    Task Enter(string connection);

    Task Leave(string connection);

    /// <param name="listing">The room as a list of one; none when it is not to be seen.</param>
    Task Show(string room, [Immutable] byte[]? listing);
}
