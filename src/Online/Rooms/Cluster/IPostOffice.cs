using Orleans.Services;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Takes what rooms on other machines have to say to the connections of this one.</summary>
public interface IPostOffice : IGrainService
{
    /// <param name="sender">The machine that sends them.</param>
    /// <param name="number">Counts its deliveries. One that comes again has arrived already.</param>
    /// <param name="letters">In the order in which they were written.</param>
    Task Deliver(string sender, long number, [Immutable] List<Letter> letters);
}
