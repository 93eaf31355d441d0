namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The address, calls and limits of the account service, for the client and the service alike.</summary>
public static class AccountHubNames
{
    public const string Path = "/accounts";

    /// <summary>
    /// The most characters of a request or a pushed message. The service closes the connection after a longer request; games ignore a longer message.
    /// </summary>
    public const int LongestRequest = 20_000;

    /// <summary>How often each side pings the other. After <see cref="LongestSilence"/> the other side counts as disconnected.</summary>
    public static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(2);

    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(10);

    /// <summary>Client to service: a request as JSON text, answered with the reply as JSON text.</summary>
    public const string Send = "Send";

    /// <summary>Client to service: resumes the session with this token on a new connection; returns false if the session has ended.</summary>
    public const string Resume = "Resume";

    /// <summary>Service to client: a <see cref="PushedMessage"/> as JSON text.</summary>
    public const string Push = "Push";
}
