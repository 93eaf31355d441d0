using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Slows down whoever sends more than any game does. The other members have to take in all of it, and one with a thin line would be lost to the table.
/// A new connection brings nobody a new pace, and at each table nor does another account behind the same address.
/// </summary>
internal sealed class SendingPace(TimeProvider clock)
{
    // The busiest game has needed 24 KB at once, and one in a second. Four strangers at a table leave a part of a line with 256 kbit/s to whoever plays there.
    private const int BytesAtOnce = 32 * 1024;
    private const int BytesPerSecond = 6 * 1024;

    /// <summary>Nobody waits for so long on one line, and many lines at a time would fill the memory with what waits.</summary>
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(5);

    // Small messages are work, too, for every game that takes them in.
    private const int BytesAround = 384;

    private readonly AskingPace players = new(clock, BytesAtOnce, TimeSpan.FromSeconds(1) / BytesPerSecond);

    // A household may sit at one table.
    private readonly AskingPace households = new(clock, 2 * BytesAtOnce, TimeSpan.FromSeconds(1) / (4 * BytesPerSecond));

    /// <summary>Whether somebody may come to a table and have the others hear of it.</summary>
    /// <param name="household">An address at that table; empty where addresses don't count.</param>
    public bool AllowsToJoin(string household, int length) => households.Take(household, length + BytesAround, TimeSpan.Zero) is not null;

    /// <summary>Done when a message of this length may go on to the room; false when it never may.</summary>
    public async Task<bool> Wait(string player, string household, int length) => await Wait(players, player, length) && await Wait(households, household, length);

    private async Task<bool> Wait(AskingPace pace, string who, int length)
    {
        if (pace.Take(who, length + BytesAround, LongestWait) is not { } wait) return false;
        if (wait > TimeSpan.Zero) await Task.Delay(wait, clock);
        return true;
    }
}
