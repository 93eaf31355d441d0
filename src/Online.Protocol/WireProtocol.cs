namespace Faceoff.Online.Protocol;

/// <summary>The language that game and service speak, as a whole.</summary>
public static class WireProtocol
{
    /// <summary>
    /// Goes up when older clients would misunderstand something. New kinds of messages with new numbers are no reason: nobody gets one without asking.
    /// </summary>
    public const int Version = 1;

    /// <summary>The member of a hub's address that tells the service the version. A client that leaves it out is taken for one of version 1.</summary>
    public const string VersionKey = "protocol";

    /// <summary>The longest answer that a game takes in, in bytes or characters. The fullest leaderboards are a third of that.</summary>
    internal const int LongestReply = 4_000_000;

    /// <summary>The full address of a hub. On any machine but this one it needs https: what is said there holds passwords and session tokens.</summary>
    public static Uri HubAt(Uri service, string path) => service.IsLoopback || service.Scheme == Uri.UriSchemeHttps
        ? new($"{WebPages.At(service, path)}?{VersionKey}={Version}")
        : throw new ArgumentException($"{service} is another machine: it needs https.", nameof(service));
}
