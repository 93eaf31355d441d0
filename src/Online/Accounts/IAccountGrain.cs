namespace Faceoff.Online.Accounts;

/// <summary>One player's account as the servers see it: it takes one request at a time.</summary>
public interface IAccountGrain : IGrainWithStringKey
{
    /// <summary>Answers a request, both as JSON text.</summary>
    /// <param name="request">What is asked.</param>
    /// <param name="session">The token of the session that asks.</param>
    Task<string> Answer(string request, string session);
}
