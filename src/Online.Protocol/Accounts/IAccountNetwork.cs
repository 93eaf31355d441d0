namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Connects an <see cref="AccountClient"/> to the account service: over the network, or directly if both are in one process.</summary>
public interface IAccountNetwork
{
    /// <param name="push">Called with each <see cref="PushedMessage"/>, as JSON text, on any thread.</param>
    /// <exception cref="IOException">The service can't be reached.</exception>
    Task<IAccountLine> Connect(Action<string> push, CancellationToken patience);
}
