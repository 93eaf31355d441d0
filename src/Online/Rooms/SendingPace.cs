namespace Faceoff.Online.Rooms;

/// <summary>
/// Slows down a player who sends more than any game does. The other members have to take in all of it,
/// and one with a thin line would be lost to the table.
/// </summary>
internal sealed class SendingPace(TimeProvider clock)
{
    private const double BytesAtOnce = 1024 * 1024;
    private const double BytesPerSecond = 64 * 1024;

    // Small messages are work, too: each game takes in one event a frame.
    private const int BytesAround = 2048;

    private long lastTime = clock.GetTimestamp();
    private double ahead;

    /// <summary>Done when a message of this length may go on to the room.</summary>
    public Task Wait(int length)
    {
        var now = clock.GetTimestamp();
        ahead = Math.Max(0, ahead - (clock.GetElapsedTime(lastTime, now).TotalSeconds * BytesPerSecond)) + length + BytesAround;
        lastTime = now;
        return ahead <= BytesAtOnce ? Task.CompletedTask : Task.Delay(TimeSpan.FromSeconds((ahead - BytesAtOnce) / BytesPerSecond), clock);
    }
}
