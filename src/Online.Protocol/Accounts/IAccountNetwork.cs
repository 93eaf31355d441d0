namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The ground between an <see cref="AccountClient"/> and the account service: the real network, or none at all when both are in one process.</summary>
public interface IAccountNetwork
{
    /// <param name="push">Takes each <see cref="PushedMessage"/>, as JSON text, on any thread.</param>
    /// <exception cref="IOException">Nobody answers.</exception>
    Task<IAccountLine> Connect(Action<string> push, CancellationToken patience);
}
