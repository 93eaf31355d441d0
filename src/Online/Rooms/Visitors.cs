using System.Collections.Concurrent;

namespace Faceoff.Online.Rooms;

/// <summary>Everybody who is connected to the rooms over this machine. It alone knows where they sit, and who has lost a seat by what.</summary>
public sealed class Visitors(Silence silence, TimeProvider clock)
{
    private readonly ConcurrentDictionary<RoomSession, (Action HangUp, long Arrival)> all = new();
    private readonly ConcurrentQueue<LostSeat> lost = new();

    // Those who lost the line to a tournament may come back to it.
    private readonly ConcurrentDictionary<Seat, (long Since, TimeSpan Time)> kept = new();

    public bool IsEmpty => all.IsEmpty;

    /// <summary>The places that guests have, also those that are kept for them.</summary>
    internal HashSet<Seat> Seats
    {
        get
        {
            HashSet<Seat> taken = [.. all.Keys.Where(static session => session.IsGuest).Select(static session => session.Seat).OfType<Seat>()];
            foreach (var (seat, (since, time)) in kept)
            {
                if (taken.Contains(seat) || clock.GetElapsedTime(since) > time) kept.TryRemove(seat, out _);
            }

            taken.UnionWith(kept.Keys);
            return taken;
        }
    }

    /// <summary>Some guests have been here since before the last silence.</summary>
    public bool HaveOutlivedSilence => all.Any(visitor => visitor.Key.IsGuest && silence.HasMet(visitor.Value.Arrival));

    /// <summary>It doesn't show yet for whom of them that was the end.</summary>
    public bool AreInDoubt => silence.IsUnsettled && HaveOutlivedSilence;

    public void Enter(RoomSession session, Action hangUp) => all[session] = (hangUp, clock.GetTimestamp());

    /// <summary>The connection is gone, and the room knows of it.</summary>
    public void Leave(RoomSession session)
    {
        if (!all.TryRemove(session, out var visitor) || session.Seat is not { } seat) return;
        if (session.TimeToReturn == TimeSpan.Zero)
            lost.Enqueue(new(seat, session.IsGuest, session.IsRoomLost, silence.IsUnsettled && silence.HasMet(visitor.Arrival)));
        else if (session.IsGuest)
            kept[seat] = (clock.GetTimestamp(), session.TimeToReturn);
    }

    public void HangUp(Predicate<RoomSession> who)
    {
        foreach (var (session, (hangUp, _)) in all)
        {
            if (who(session)) hangUp();
        }
    }

    /// <summary>The seats that were lost since the last time.</summary>
    internal List<LostSeat> TakeLost()
    {
        var seats = new List<LostSeat>();
        while (lost.TryDequeue(out var seat)) seats.Add(seat);
        return seats;
    }

    /// <summary>Whether the player has this place for certain.</summary>
    internal bool Holds(Seat seat) => !AreInDoubt && (kept.ContainsKey(seat) || all.Keys.Any(session => !session.IsCutOff && session.Seat == seat));
}
