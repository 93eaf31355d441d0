namespace Faceoff.Online.Protocol.Rooms;

/// <summary>The address and the calls by which client and service meet.</summary>
public static class RoomHubNames
{
    public const string Path = "/rooms";

    /// <summary>What either side sends ahead before the other has confirmed anything, which it does once a second.</summary>
    public const int UnconfirmedBytes = 1024 * 1024;

    /// <summary>Client to service: the bytes of a <see cref="RoomMessage"/>.</summary>
    public const string Send = "Send";

    /// <summary>Service to client: the same.</summary>
    public const string Receive = "Receive";
}
