namespace Faceoff.Online;

/// <summary>Tells the rooms who a connection belongs to. The accounts know, a client's own word counts for nothing.</summary>
public interface ISessionTokens
{
    /// <returns>The user id of the session, or null when there is none or it has ended.</returns>
    Task<string?> UserOf(string token);

    /// <summary>The tokens whose session has ended within the last minute, each as its <see cref="Accounts.Secret.Hash"/>.</summary>
    Task<HashSet<string>> EndedLately();
}
