namespace Faceoff.Online.Hosting;

/// <summary>
/// What strangers can have the service remember. Accounts are free, so it counts by address: whatever is in memory for somebody takes one of the address's places
/// until it is forgotten, and a place has a size; what others hear of, or the books keep, has a pace. Each number is enough for a school of 150 players whose
/// router has just started anew. Requests, and connections that say nothing, are bounded by the proxy in front.
/// </summary>
internal sealed class AddressLimits(TimeProvider clock)
{
    /// <summary>
    /// Connections to the rooms, also broken ones that may come back: 0.4 MB of what the game hasn't confirmed, or has said in part. What else waits for slow ones
    /// is counted by the <see cref="Rooms.RoomPost"/>.
    /// </summary>
    public Places RoomLines { get; } = new(400);

    /// <summary>Connections to the accounts: half a request, of 0.2 MB.</summary>
    public Places AccountLines { get; } = new(400);

    /// <summary>Members of rooms, and places that are kept for them: 4 KB, and 16 for the room, which is gone with the last.</summary>
    public Places Members { get; } = new(600);

    /// <summary>Requests that wait for the storage. A thousand characters take a place: once read, they can be 0.05 MB. Who hangs up leaves one behind.</summary>
    public Places WaitingRequests { get; } = new(600);

    /// <summary>Who comes into a room, also a new one, is told of to others and noted for two months.</summary>
    public AskingPace Arrivals { get; } = new(clock, atOnce: 1000, TimeSpan.FromSeconds(0.2));

    /// <summary>What changes an account leaves a line in the books for ever. At a table there are a few requests a minute.</summary>
    public AskingPace Requests { get; } = new(clock, atOnce: 20_000, TimeSpan.FromSeconds(0.05));
}
