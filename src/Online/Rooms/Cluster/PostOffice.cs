
namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Hands the letters out. There is one on each machine.</summary>
internal sealed class PostOffice(GrainId id, Silo silo, ILoggerFactory loggers, RoomPost post) : GrainService(id, silo, loggers), IPostOffice
{
    public Task Deliver(List<Letter> letters)
    {
        foreach (var (connection, message) in letters) post.Send(connection, message);
        return Task.CompletedTask;
    }
}
