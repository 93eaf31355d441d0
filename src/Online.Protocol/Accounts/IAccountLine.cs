namespace Faceoff.Online.Protocol.Accounts;

/// <summary>One connection to the account service. Calls throw an <see cref="IOException"/> if the service can't answer them.</summary>
public interface IAccountLine : IAsyncDisposable
{
    /// <summary>Cancelled when the connection is gone.</summary>
    CancellationToken Lost { get; }

    /// <summary>Resumes the session with this token on this connection. Returns false if the session has ended.</summary>
    Task<bool> Resume(string token, CancellationToken patience);

    /// <summary>Sends a request as JSON text and returns the reply as JSON text.</summary>
    Task<string> Send(string request, CancellationToken patience);
}
