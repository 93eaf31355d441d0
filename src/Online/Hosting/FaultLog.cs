using System.Data.Common;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Tells the owner of calls that fail. When the storage has a fault, every player's do, again and again: that is one line a minute, or the log would
/// fill what is left of the disk.
/// </summary>
internal sealed class FaultLog(TimeProvider clock, ILogger<FaultLog> logger)
{
    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly Lock turn = new();
    private long? lastTold;

    /// <returns>False: whoever asks as a condition of catching the exception lets it go on.</returns>
    public bool Tell(Exception exception)
    {
        if (exception is not (DbException or IOException)) logger.LogError(exception, "A player's call failed.");
        else if (IsTimeToTell()) logger.LogError("The storage fails, and players wait until it works again: {Reason}", exception.Message);
        return false;
    }

    private bool IsTimeToTell()
    {
        lock (turn)
        {
            if (lastTold is { } last && clock.GetElapsedTime(last) < Pause) return false;
            lastTold = clock.GetTimestamp();
            return true;
        }
    }
}
