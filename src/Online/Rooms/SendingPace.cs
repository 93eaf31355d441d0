using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Slows down whoever sends more than any game does. The other members have to take in all of it, and one with a thin line would be lost to the table.
/// A new connection brings nobody a new pace, and at each table nor does another account behind the same address.
/// </summary>
internal sealed class SendingPace(TimeProvider clock)
{
    // The busiest game has needed 40 KB at once and 9 KB a second.
    private const int BytesAtOnce = 128 * 1024;
    private const int BytesPerSecond = 32 * 1024;

    // Small messages are work, too: each game takes in one event a frame.
    private const int BytesAround = 2048;

    private readonly AskingPace players = new(clock, BytesAtOnce, TimeSpan.FromSeconds(1) / BytesPerSecond);

    // A household may sit at one table.
    private readonly AskingPace households = new(clock, 2 * BytesAtOnce, TimeSpan.FromSeconds(1) / (4 * BytesPerSecond));

    /// <summary>Whether somebody may come to a table and have the others hear of it.</summary>
    /// <param name="household">An address at that table; empty where addresses don't count.</param>
    public bool AllowsToJoin(string household, int length) => households.Allows(household, length + BytesAround);

    /// <summary>Done when a message of this length may go on to the room.</summary>
    public async Task Wait(string player, string household, int length, CancellationToken end = default)
    {
        await players.Wait(player, length + BytesAround, end);
        await households.Wait(household, length + BytesAround, end);
    }
}
