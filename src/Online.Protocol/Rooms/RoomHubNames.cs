namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The address, calls and time-outs of the room service, for the client and the service alike.</summary>
public static class RoomHubNames
{
    public const string Path = "/rooms";

    /// <summary>The most bytes that each side sends without a confirmation. The other side confirms what has arrived once a second.</summary>
    public const int UnconfirmedBytes = 256 * 1024;

    /// <summary>How often each side pings the other.</summary>
    public static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(1);

    /// <summary>
    /// After this time without a message the other side counts as disconnected. This allows for two seconds since the last ping, nine without a network,
    /// and one to reconnect.
    /// </summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(12);

    /// <summary>Client to service: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Send = "Send";

    /// <summary>Service to client: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Receive = "Receive";
}
