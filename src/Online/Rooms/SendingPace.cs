using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Slows down players who send more than any game does. Their messages go to all members of the room, and too many would disconnect members with a slow
/// connection. The limit stays the same after a reconnect, and also counts for other accounts from the same address at the same table.
/// </summary>
internal sealed class SendingPace(TimeProvider clock)
{
    // The most bytes that a player can send at once. The busiest game has needed 24 KB.
    private const int BytesAtOnce = 32 * 1024;
    // The most bytes per second that a player can send in the long run. The busiest game has needed 1 KB. Four players at this limit don't overload a slow
    // connection of 256 kbit/s.
    private const int BytesPerSecond = 6 * 1024;

    /// <summary>How long a message may wait. If it would take longer, the connection is closed, so that messages don't fill the memory.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(5);

    // Bytes that the limits count for each message in addition to its length, as even a small one is work for every game.
    private const int BytesAround = 384;

    private readonly AskingPace players = new(clock, BytesAtOnce, TimeSpan.FromSeconds(1) / BytesPerSecond);

    // The sending limit for players from one address at one table.
    private readonly AskingPace households = new(clock, 2 * BytesAtOnce, TimeSpan.FromSeconds(1) / (4 * BytesPerSecond));

    /// <summary>Whether the sending limit allows a player to join a table, as joining counts as a message.</summary>
    /// <param name="household">The player's address and table: players with the same ones share a limit. Empty for no limit.</param>
    public bool AllowsToJoin(string household, int length) => households.Take(household, length + BytesAround, TimeSpan.Zero) is not null;

    /// <summary>Waits until a message of this length may go on to the room; false if it would take too long.</summary>
    public async Task<bool> Wait(string player, string household, int length) => await Wait(players, player, length) && await Wait(households, household, length);

    private async Task<bool> Wait(AskingPace pace, string who, int length)
    {
        if (pace.Take(who, length + BytesAround, LongestWait) is not { } wait) return false;
        if (wait > TimeSpan.Zero) await Task.Delay(wait, clock);
        return true;
    }
}
