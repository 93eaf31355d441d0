using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Notices when this machine hears nobody at all: then it stands still, or its own network does. Nobody can help losing the line by that.
/// </summary>
public sealed class Silence(TimeProvider clock)
{
    /// <summary>Each game says every second that it is there.</summary>
    private static readonly TimeSpan Shortest = TimeSpan.FromSeconds(5);

    /// <summary>So much later the lines that have not lived through it are known to be lost.</summary>
    private static readonly TimeSpan TimeToNotice = RoomHubNames.LongestSilence + TimeSpan.FromSeconds(8);

    // By the system's time, which goes on while a machine sleeps.
    private long lastHeard;
    private long end = clock.GetTimestamp();

    /// <summary>It goes on, or is just over, and some of the lines that it has broken may still look alive.</summary>
    public bool IsUnsettled => IsGoingOn || clock.GetElapsedTime(Volatile.Read(ref end)) < TimeToNotice;

    private bool IsGoingOn => clock.GetUtcNow().UtcTicks - Volatile.Read(ref lastHeard) > Shortest.Ticks;

    /// <summary>Somebody is heard.</summary>
    public void Break()
    {
        if (IsGoingOn) Volatile.Write(ref end, clock.GetTimestamp());
        Volatile.Write(ref lastHeard, clock.GetUtcNow().UtcTicks);
    }

    /// <summary>Whether somebody who has come at that time was here before the silence was over.</summary>
    public bool HasMet(long arrival) => IsGoingOn || arrival < Volatile.Read(ref end);
}
