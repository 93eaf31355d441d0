namespace Faceoff.Online.Accounts;

/// <summary>One player's account as the servers see it: it takes one request at a time.</summary>
public interface IAccountGrain : IGrainWithStringKey
{
    /// <summary>Answers a request, both as JSON text.</summary>
    Task<string> Answer(string request);
}
