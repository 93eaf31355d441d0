namespace Faceoff.Online.Hosting;

/// <summary>
/// The limits for each IP address. Limits for accounts alone wouldn't help, as anybody can open many. Each limit is enough for a school of 150 players whose
/// router has just restarted. The proxy in front limits requests and silent connections.
/// </summary>
internal sealed class AddressLimits(TimeProvider clock)
{
    /// <summary>The limit for connections to the rooms from one IP address, including broken ones that may be resumed. Each can take up 0.4 MB.</summary>
    public Places RoomLines { get; } = new(400);

    /// <summary>The limit for connections to the accounts from one IP address, as each can take up 0.2 MB of memory.</summary>
    public Places AccountLines { get; } = new(400);

    /// <summary>
    /// The limit for room members from one IP address, connected or not. Each member can take up 4 KB of memory, and another 16 KB if alone in a room.
    /// </summary>
    public Places Members { get; } = new(600);

    /// <summary>The limit for waiting requests from one IP address. Long ones count more, as each thousand characters can take up 0.05 MB of memory.</summary>
    public Places WaitingRequests { get; } = new(600);

    /// <summary>Limits how often players enter or open a room, as that sends messages to others and adds a database entry.</summary>
    public AskingPace Arrivals { get; } = new(clock, atOnce: 1000, TimeSpan.FromSeconds(0.2));

    /// <summary>The rate limit for account requests from one IP address, as a request can add a permanent entry to the ledger.</summary>
    public AskingPace Requests { get; } = new(clock, atOnce: 20_000, TimeSpan.FromSeconds(0.05));
}
