using Orleans.Services;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Receives messages from rooms on other machines for the connections of this machine.</summary>
public interface IPostOffice : IGrainService
{
    /// <param name="sender">The machine that sends the messages.</param>
    /// <param name="number">Counts the sender's deliveries: a repeated one is ignored.</param>
    /// <param name="letters">The messages, in the order in which they were sent.</param>
    Task Deliver(string sender, long number, [Immutable] List<Letter> letters);
}
