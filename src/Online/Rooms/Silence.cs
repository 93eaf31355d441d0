using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Notices an outage of this machine or its network, in which no client's messages arrive. An outage can disconnect players through no fault of their own.
/// </summary>
public sealed class Silence(TimeProvider clock)
{
    /// <summary>A silence of this length is an outage, as each game sends a message every second.</summary>
    private static readonly TimeSpan Shortest = TimeSpan.FromSeconds(5);

    /// <summary>For this long after an outage, broken connections may still seem to be open.</summary>
    private static readonly TimeSpan TimeToNotice = RoomHubNames.LongestSilence + TimeSpan.FromSeconds(8);

    // When the last message arrived, by the system's clock, which goes on while the machine sleeps.
    private long lastHeard;
    private long end = clock.GetTimestamp();

    /// <summary>Whether an outage goes on, or ended so recently that broken connections may still seem to be open.</summary>
    public bool IsUnsettled => IsGoingOn || clock.GetElapsedTime(Volatile.Read(ref end)) < TimeToNotice;

    private bool IsGoingOn => clock.GetUtcNow().UtcTicks - Volatile.Read(ref lastHeard) > Shortest.Ticks;

    /// <summary>Ends the silence. To be called for each message that arrives.</summary>
    public void Break()
    {
        if (IsGoingOn) Volatile.Write(ref end, clock.GetTimestamp());
        Volatile.Write(ref lastHeard, clock.GetUtcNow().UtcTicks);
    }

    /// <summary>Whether a connection that was opened at the given time already existed during the last outage.</summary>
    public bool HasMet(long arrival) => IsGoingOn || arrival < Volatile.Read(ref end);
}
