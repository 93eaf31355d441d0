namespace Faceoff.Online.Hosting;

/// <summary>
/// Limits what clients can make the service store, by IP address, as accounts cost nothing. What is in memory takes places until it is forgotten. What other
/// players are told, or the database keeps, is limited to a pace. Each number is enough for a school of 150 players whose router has just restarted. The proxy
/// in front limits requests and silent connections.
/// </summary>
internal sealed class AddressLimits(TimeProvider clock)
{
    /// <summary>
    /// Connections to the rooms, also broken ones that may be resumed. Each can take up 0.4 MB, for messages that are unconfirmed or incomplete.
    /// <see cref="Rooms.RoomPost"/> limits what else waits for slow ones.
    /// </summary>
    public Places RoomLines { get; } = new(400);

    /// <summary>Connections to the accounts. Each can take up 0.2 MB, for half a request.</summary>
    public Places AccountLines { get; } = new(400);

    /// <summary>
    /// Members of rooms, also disconnected ones whose place is kept. Each can take up 4 KB, and the room 16 KB, until its last member is gone.
    /// </summary>
    public Places Members { get; } = new(600);

    /// <summary>
    /// Requests that wait for the storage, also after their client has disconnected. A thousand characters take a place, as they can take up 0.05 MB once they
    /// are read.
    /// </summary>
    public Places WaitingRequests { get; } = new(600);

    /// <summary>Players who enter a room or open one: the other players are told, and the database keeps it for two months.</summary>
    public AskingPace Arrivals { get; } = new(clock, atOnce: 1000, TimeSpan.FromSeconds(0.2));

    /// <summary>Account requests: each change leaves a line in the ledger for ever. At a table there are a few requests a minute.</summary>
    public AskingPace Requests { get; } = new(clock, atOnce: 20_000, TimeSpan.FromSeconds(0.05));
}
