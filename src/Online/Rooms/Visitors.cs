using System.Collections.Concurrent;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Rooms;

/// <summary>Everybody who is connected to the rooms over this machine. It alone knows where they sit, and who has lost a seat by what.</summary>
public sealed class Visitors(Silence silence, TimeProvider clock)
{
    // Whoever has lost a seat stays on the list until the book of seats knows of it: nobody is neither here nor lost.
    private readonly ConcurrentDictionary<RoomSession, Visit> all = new();

    public bool IsEmpty => !Here.Any();

    /// <summary>Rings when somebody has lost a seat. The others may win soon what lies before it.</summary>
    internal Bell Losses { get; } = new();

    /// <summary>The places that guests have, also those that are kept for them.</summary>
    internal HashSet<Seat> Seats
    {
        get
        {
            // Of one moment, or somebody who is leaving would seem to be back.
            var visits = all.ToArray();
            HashSet<Seat> taken = [.. visits.Where(static visit => visit.Value.Lost is null && visit.Key.IsGuest).Select(static visit => visit.Key.Seat).OfType<Seat>()];
            var expected = visits.Where(IsExpected).ToLookup(
                visit => !taken.Contains(visit.Value.Lost!.Seat) && clock.GetElapsedTime(visit.Value.Since) <= visit.Value.TimeToReturn);
            foreach (var visit in expected[false]) all.TryRemove(visit);
            taken.UnionWith(expected[true].Select(static visit => visit.Value.Lost!.Seat));
            return taken;
        }
    }

    /// <summary>Some guests have been here since before the last silence.</summary>
    public bool HaveOutlivedSilence => Here.Any(visit => visit.Key.IsGuest && silence.HasMet(visit.Value.Since));

    /// <summary>It doesn't show yet for whom of them that was the end.</summary>
    public bool AreInDoubt => silence.IsUnsettled && HaveOutlivedSilence;

    private IEnumerable<KeyValuePair<RoomSession, Visit>> Here => all.Where(static visit => visit.Value.Lost is null);

    public void Enter(RoomSession session, Action hangUp) => all[session] = new(hangUp, clock.GetTimestamp());

    /// <summary>The connection is gone, and the room knows of it.</summary>
    public void Leave(RoomSession session)
    {
        if (!all.TryGetValue(session, out var visit)) return;
        var timeToReturn = session.TimeToReturn;
        if (session.Rest is { } rest && (session.IsGuest || timeToReturn == TimeSpan.Zero))
        {
            // Whoever has got up before doesn't care.
            var isSilenced = session.Seat is not null && silence.IsUnsettled && silence.HasMet(visit.Since);
            // A place that is kept is lost only with its room.
            var isRoomLost = session.IsRoomLost || timeToReturn > TimeSpan.Zero;
            // What is remembered of a line must not hold all of it.
            all[session] = new(static () => { }, clock.GetTimestamp(), new(rest, session.IsGuest, isRoomLost, isSilenced), timeToReturn);
            Losses.Ring();
        }
        else
        {
            all.TryRemove(session, out _);
        }
    }

    public void HangUp(Predicate<RoomSession> who)
    {
        foreach (var (session, visit) in Here)
        {
            if (who(session)) visit.HangUp();
        }
    }

    /// <summary>The seats that were lost since the last time.</summary>
    internal List<LostSeat> TakeLost()
    {
        var seats = new List<LostSeat>();
        foreach (var visit in all)
        {
            if (visit.Value.Lost is { } lost && !IsExpected(visit) && all.TryRemove(visit)) seats.Add(lost);
        }

        return seats;
    }

    /// <summary>Whether the end of a line has still to be noticed, or written down.</summary>
    internal bool Remember(string line) => all.Any(visit => visit.Key.Line == line);

    /// <summary>Whether the player has this place for certain.</summary>
    internal bool Holds(Seat seat) =>
        !AreInDoubt && all.Any(visit => visit.Value.Lost is null ? !visit.Key.IsCutOff && visit.Key.Seat == seat : visit.Value.Lost.Seat == seat && IsExpected(visit));

    /// <summary>Whether the player has lost the line, but not the place. Nobody comes back to a room that is gone with its machine.</summary>
    private static bool IsExpected(KeyValuePair<RoomSession, Visit> visit) => visit.Value.TimeToReturn > TimeSpan.Zero && !visit.Key.IsRoomLost;

    /// <summary>A line to the rooms, or what it has left behind.</summary>
    /// <param name="Since">When it came, or was lost.</param>
    /// <param name="Lost">The seat that was lost with it; none while it is there.</param>
    /// <param name="TimeToReturn">Those who lost the line to a tournament may come back to it.</param>
    private sealed record Visit(Action HangUp, long Since, LostSeat? Lost = null, TimeSpan TimeToReturn = default);
}
