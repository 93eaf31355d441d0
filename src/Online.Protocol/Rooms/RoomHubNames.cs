namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The address, the calls and the times by which client and service meet.</summary>
public static class RoomHubNames
{
    public const string Path = "/rooms";

    /// <summary>What either side sends ahead before the other has confirmed anything, which it does once a second.</summary>
    public const int UnconfirmedBytes = 256 * 1024;

    /// <summary>How often either side shows that it is there.</summary>
    public static readonly TimeSpan SignOfLife = TimeSpan.FromSeconds(1);

    /// <summary>
    /// After that the other side counts as gone. Whoever loses the network for nine seconds keeps the place: the last sign of life may be two seconds
    /// older, and the way back takes one.
    /// </summary>
    public static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(12);

    /// <summary>Client to service: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Send = "Send";

    /// <summary>Service to client: the same.</summary>
    public const string Receive = "Receive";
}
