/*
 * Hands letters to this machine's connections in list order, once per delivery number.
 */
namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Passes messages from other machines on to the connections of this machine.</summary>
internal sealed class PostOffice(GrainId id, Silo silo, ILoggerFactory loggers, RoomPost post) : GrainService(id, silo, loggers), IPostOffice
{
    private readonly Dictionary<string, long> lastNumbers = [];

    public Task Deliver(string sender, long number, List<Letter> letters)
    {
        // An unknown sender counts as 0, so its delivery 1 passes. If 1 comes again because the
        // answer got lost, it is dropped.
        if (number <= lastNumbers.GetValueOrDefault(sender)) return Task.CompletedTask;
        lastNumbers[sender] = number;
        foreach (var (connection, message) in letters) post.Send(connection, message);
        return Task.CompletedTask;
    }
}
