namespace Faceoff.Online;

/// <summary>Tells the rooms which player a connection belongs to, by its session token. What the client itself says isn't trusted.</summary>
public interface ISessionTokens
{
    /// <param name="address">The client's IP address; empty if only this machine can reach the service.</param>
    /// <returns>The user id of the session, or null when there is none or it has ended.</returns>
    Task<string?> UserOf(string token, string address);

    /// <summary>The tokens whose session has ended within the last minute, each as its <see cref="Accounts.Secret.Hash"/>.</summary>
    Task<HashSet<string>> EndedLately();
}
