using Orleans.Services;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Takes the messages from rooms on other machines to the connections of this one.</summary>
public interface IPostOffice : IGrainService
{
    /// <param name="sender">The machine that sends them.</param>
    /// <param name="number">Counts the sender's deliveries. One that comes again is ignored.</param>
    /// <param name="letters">In the order in which they were written.</param>
    Task Deliver(string sender, long number, [Immutable] List<Letter> letters);
}
