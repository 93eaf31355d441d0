namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The address and the calls by which client and service meet.</summary>
public static class AccountHubNames
{
    public const string Path = "/accounts";

    /// <summary>The longest request in characters. The service hangs up on longer ones.</summary>
    public const int LongestRequest = 60_000;

    /// <summary>Client to service: a request as JSON text, answered with the reply as JSON text.</summary>
    public const string Send = "Send";

    /// <summary>Client to service: opens the session of a token on a new connection; false when it has ended.</summary>
    public const string Resume = "Resume";

    /// <summary>Service to client: a <see cref="PushedMessage"/> as JSON text.</summary>
    public const string Push = "Push";
}
