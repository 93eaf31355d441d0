namespace Faceoff.Online.Protocol.Rooms;

/// <summary>What client and service have agreed on for the rooms: address, calls and time-outs.</summary>
public static class RoomHubNames
{
    public const string Path = "/rooms";

    /// <summary>How much each side sends before it waits for a confirmation, which the other side sends once a second.</summary>
    public const int UnconfirmedBytes = 256 * 1024;

    /// <summary>How often each side pings the other.</summary>
    public static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(1);

    /// <summary>
    /// After this silence the other side counts as disconnected. A player who is without a network for nine seconds keeps the place: the last ping may be two
    /// seconds older, and reconnecting takes one.
    /// </summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(12);

    /// <summary>Client to service: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Send = "Send";

    /// <summary>Service to client: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Receive = "Receive";
}
