using System.Data.Common;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Writes failed calls to the log, one line a minute for each kind of fault. More lines would fill the disk if a fault hits every player, or is caused on
/// purpose.
/// </summary>
internal sealed class FaultLog(TimeProvider clock, ILogger<FaultLog> logger)
{
    /// <summary>The most characters logged of a fault, as its description may repeat a long message from the player.</summary>
    private const int LongestText = 4000;

    private static readonly TimeSpan Pause = TimeSpan.FromMinutes(1);

    private readonly Dictionary<object, long> lastTold = [];

    /// <returns>Always false. As the condition of a catch, this lets the exception pass on.</returns>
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
