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

    /// <summary>No guest was heard for a while, and it doesn't show yet for whom of those who were here that was the end.</summary>
    public bool AreInDoubt => silence.IsUnsettled && all.Any(visitor => visitor.Key.IsGuest && silence.HasMet(visitor.Value.Arrival));

    public void Enter(RoomSession session, Action hangUp) => all[session] = (hangUp, clock.GetTimestamp());

    /// <summary>The connection is gone, and the room knows of it.</summary>
    public void Leave(RoomSession session)
    {
        if (session.Seat is { } seat)
        {
            if (session.TimeToReturn > TimeSpan.Zero) kept[seat] = (clock.GetTimestamp(), session.TimeToReturn);
            else lost.Enqueue(new(seat, session.IsGuest, session.IsRoomLost));
        }

        all.TryRemove(session, out _);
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
