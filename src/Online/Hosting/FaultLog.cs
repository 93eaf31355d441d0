using System.Data.Common;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Tells the owner of calls that fail. Whatever fails once may do so for every player, or whenever somebody wants it to: of each kind there is one
/// line a minute, or the log would fill the disk.
/// </summary>
internal sealed class FaultLog(TimeProvider clock, ILogger<FaultLog> logger)
{
    /// <summary>What is said of a fault may hold all that the player has sent.</summary>
    private const int LongestText = 4000;

    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<object, long> lastTold = [];

    /// <returns>False: whoever asks as a condition of catching the exception lets it go on.</returns>
    public bool Tell(Exception exception)
    {
        if (!IsTimeToTell(exception.GetType())) return false;
        if (exception is DbException or IOException) logger.LogError("The storage fails, and players wait until it works again: {Reason}", PlainLine.Of(exception.Message));
        else logger.LogError("A player's call failed: {Fault}", PlainLine.Of(string.Concat(exception.ToString().Take(LongestText))));
        return false;
    }

    public void TellOfCrowd()
    {
        if (IsTimeToTell(nameof(TellOfCrowd)))
            logger.LogWarning("One address has more connections than a school. If it is a proxy on another machine, name it in the setting Proxy.");
    }

    private bool IsTimeToTell(object kind)
    {
        lock (lastTold)
        {
            if (lastTold.TryGetValue(kind, out var last) && clock.GetElapsedTime(last) < Pause) return false;
            lastTold[kind] = clock.GetTimestamp();
            return true;
        }
    }
}
