using Orleans.Services;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Takes what rooms on other machines have to say to the connections of this one.</summary>
public interface IPostOffice : IGrainService
{
    Task Deliver([Immutable] List<Letter> letters);
}
