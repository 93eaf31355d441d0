using Faceoff.Online.Protocol.Rooms;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Notices when this machine receives nothing from any client: then it stands still, or its own network does. Players can't help being disconnected by that.
/// </summary>
public sealed class Silence(TimeProvider clock)
{
    /// <summary>The shortest silence. Each game sends a sign of life every second.</summary>
    private static readonly TimeSpan Shortest = TimeSpan.FromSeconds(5);

    /// <summary>How long after a silence it is known which connections it has broken.</summary>
    private static readonly TimeSpan TimeToNotice = RoomHubNames.LongestSilence + TimeSpan.FromSeconds(8);

    // By the system's time, which goes on while a machine sleeps.
    private long lastHeard;
    private long end = clock.GetTimestamp();

    /// <summary>Whether a silence goes on, or is just over, so that connections that it has broken may still seem to be open.</summary>
    public bool IsUnsettled => IsGoingOn || clock.GetElapsedTime(Volatile.Read(ref end)) < TimeToNotice;

    private bool IsGoingOn => clock.GetUtcNow().UtcTicks - Volatile.Read(ref lastHeard) > Shortest.Ticks;

    /// <summary>To be called when a message has arrived.</summary>
    public void Break()
    {
        if (IsGoingOn) Volatile.Write(ref end, clock.GetTimestamp());
        Volatile.Write(ref lastHeard, clock.GetUtcNow().UtcTicks);
    }

    /// <summary>Whether a connection that was opened at that time existed before the end of the last silence.</summary>
    public bool HasMet(long arrival) => IsGoingOn || arrival < Volatile.Read(ref end);
}
