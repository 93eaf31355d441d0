namespace Faceoff.Online;

/// <summary>Tells the rooms who a connection belongs to. The accounts know, a client's own word counts for nothing.</summary>
public interface ISessionTokens
{
    /// <param name="address">Where it comes from; empty for those who may do as they like.</param>
    /// <returns>The user id of the session, or null when there is none or it has ended.</returns>
    Task<string?> UserOf(string token, string address);

    /// <summary>The tokens whose session has ended within the last minute, each as its <see cref="Accounts.Secret.Hash"/>.</summary>
    Task<HashSet<string>> EndedLately();
}
