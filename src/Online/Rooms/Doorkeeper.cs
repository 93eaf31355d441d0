using System.Collections.Concurrent;
using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Sends away who has no business in the rooms: those who don't say who they are, those whose session has ended, and those whose room is lost.
/// With a new password the player gets rid of whoever had the old one, also at a table.
/// </summary>
internal sealed class Doorkeeper(ISessionTokens tokens, ILogger<Doorkeeper> logger) : Rounds(TimeSpan.FromSeconds(2), logger)
{
    private readonly ConcurrentDictionary<RoomSession, Action> visitors = new();

    private readonly ConcurrentQueue<Seat> lost = new();

    /// <summary>All that are taken.</summary>
    public HashSet<Seat> Seats => [.. visitors.Keys.Select(static session => session.Seat).OfType<Seat>()];

    public void Enter(RoomSession session, Action hangUp) => visitors[session] = hangUp;

    public void Leave(RoomSession session)
    {
        if (session is { IsRoomLost: true, Seat: { } seat }) lost.Enqueue(seat);
        visitors.TryRemove(session, out _);
    }

    /// <summary>The service ends, and need not wait until they have all noticed.</summary>
    public void SendAllHome()
    {
        foreach (var hangUp in visitors.Values) hangUp();
    }

    /// <summary>The seats whose machine was lost since the last time.</summary>
    public List<Seat> TakeLostSeats()
    {
        var seats = new List<Seat>();
        while (lost.TryDequeue(out var seat)) seats.Add(seat);
        return seats;
    }

    protected override async Task Go(CancellationToken stoppingToken)
    {
        if (visitors.IsEmpty) return;
        var ended = await tokens.EndedLately();
        foreach (var (session, hangUp) in visitors)
        {
            if (session.IsStranger || session.IsRoomLost || ended.Contains(session.TokenHash)) hangUp();
        }
    }
}
