namespace Faceoff.Online.Protocol;

/// <summary>The version and the limits of all messages between game and service.</summary>
public static class WireProtocol
{
    /// <summary>
    /// The version of the messages. Raise it if older clients would misunderstand a changed message. New kinds of messages need no new version: only clients
    /// that ask for them get them.
    /// </summary>
    public const int Version = 1;

    /// <summary>The parameter in a hub's address that tells the service the version. A client without it counts as version 1.</summary>
    public const string VersionKey = "protocol";

    /// <summary>The longest reply that a game accepts, in bytes or characters. The longest leaderboards take a third of that.</summary>
    internal const int LongestReply = 4_000_000;

    /// <summary>
    /// Returns the full address of a hub. If the service is on another machine, it needs https, as the messages hold passwords and session tokens.
    /// </summary>
    public static Uri HubAt(Uri service, string path) => service.IsLoopback || service.Scheme == Uri.UriSchemeHttps
        ? new($"{WebPages.At(service, path)}?{VersionKey}={Version}")
        : throw new ArgumentException($"{service} is another machine: it needs https.", nameof(service));
}
