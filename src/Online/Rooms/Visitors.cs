using System.Collections.Concurrent;
using Faceoff.Online.Protocol;

namespace Faceoff.Online.Rooms;

/// <summary>The players who are connected to the lobby or a room through this machine, and their seats. The room itself may run on another machine.</summary>
public sealed class Visitors(Silence silence, TimeProvider clock)
{
    // The connections to the rooms. Ended ones stay in this list as long as the SeatBook needs to know the player's seat.
    private readonly ConcurrentDictionary<RoomSession, Visit> all = new();

    public bool IsEmpty => !Here.Any();

    /// <summary>Wakes the <see cref="SeatBook"/> when a player at a table is disconnected: this must be stored soon, in case the service crashes.</summary>
    internal Bell Losses { get; } = new();

    /// <summary>The seats of players whose games run in another process than the service, including disconnected players whose place is kept.</summary>
    internal HashSet<Seat> Seats
    {
        get
        {
            // Search a copy of the list. In the live list, a player who disconnects during the search could be found twice, and would seem to have reconnected.
            var visits = all.ToArray();
            HashSet<Seat> taken = [.. visits.Where(static visit => visit.Value.Lost is null && visit.Key.IsGuest).Select(static visit => visit.Key.Seat).OfType<Seat>()];
            var expected = visits.Where(IsExpected).ToLookup(
                visit => !taken.Contains(visit.Value.Lost!.Seat) && clock.GetElapsedTime(visit.Value.Since) <= visit.Value.TimeToReturn);
            foreach (var visit in expected[false]) all.TryRemove(visit);
            taken.UnionWith(expected[true].Select(static visit => visit.Value.Lost!.Seat));
            return taken;
        }
    }

    /// <summary>Whether at least one game has stayed connected through the last outage. A game in the service's own process doesn't count.</summary>
    public bool HaveOutlivedSilence => Here.Any(visit => visit.Key.IsGuest && silence.HasMet(visit.Value.Since));

    /// <summary>Whether it isn't known yet which connections the last outage has broken.</summary>
    public bool AreInDoubt => silence.IsUnsettled && HaveOutlivedSilence;

    private IEnumerable<KeyValuePair<RoomSession, Visit>> Here => all.Where(static visit => visit.Value.Lost is null);

    public void Enter(RoomSession session, Action hangUp) => all[session] = new(hangUp, clock.GetTimestamp());

    /// <summary>To be called when a connection has ended, and the room knows of it.</summary>
    public void Leave(RoomSession session)
    {
        if (!all.TryGetValue(session, out var visit)) return;
        var timeToReturn = session.TimeToReturn;
        if (session.Rest is { } rest && (session.IsGuest || timeToReturn == TimeSpan.Zero))
        {
            // Whether an outage has disconnected a player who had a seat until then.
            var isSilenced = session.Seat is not null && silence.IsUnsettled && silence.HasMet(visit.Since);
            // While the player may return, nobody reads this value. It is read only if the room is lost before that: so store true.
            var isRoomLost = session.IsRoomLost || timeToReturn > TimeSpan.Zero;
            // Replace the callback, which would keep the whole connection in memory.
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

    /// <summary>Returns the seats lost by disconnected players since the last call.</summary>
    internal List<LostSeat> TakeLost()
    {
        var seats = new List<LostSeat>();
        foreach (var visit in all)
        {
            if (visit.Value.Lost is { } lost && !IsExpected(visit) && all.TryRemove(visit)) seats.Add(lost);
        }

        return seats;
    }

    /// <summary>Whether the list has a connection with this id. A closed one can stay there until the <see cref="SeatBook"/> has dealt with it.</summary>
    internal bool Remember(string line) => all.Any(visit => visit.Key.Line == line);

    /// <summary>Whether the player has this seat; false while an outage leaves that in doubt.</summary>
    internal bool Holds(Seat seat) =>
        !AreInDoubt && all.Any(visit => visit.Value.Lost is null ? !visit.Key.IsCutOff && visit.Key.Seat == seat : visit.Value.Lost.Seat == seat && IsExpected(visit));

    /// <summary>Whether the room keeps a disconnected player's place. A room that was lost with its machine can't.</summary>
    private static bool IsExpected(KeyValuePair<RoomSession, Visit> visit) => visit.Value.TimeToReturn > TimeSpan.Zero && !visit.Key.IsRoomLost;

    /// <summary>A connection to the rooms, or the record of one that has ended.</summary>
    /// <param name="Since">When the connection was opened, or lost.</param>
    /// <param name="Lost">The seat that was lost with the connection; null while connected.</param>
    /// <param name="TimeToReturn">How long the room keeps the disconnected player's place; zero if it doesn't, as in cash games.</param>
    private sealed record Visit(Action HangUp, long Since, LostSeat? Lost = null, TimeSpan TimeToReturn = default);
}
