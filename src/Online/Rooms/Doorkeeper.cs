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

    public void Enter(RoomSession session, Action hangUp) => visitors[session] = hangUp;

    public void Leave(RoomSession session) => visitors.TryRemove(session, out _);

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
