using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Closes connections to the rooms that don't sign in, whose session has ended, whose room is lost, or that don't read their messages. So a new password also
/// removes others who used the old one from a table.
/// </summary>
internal sealed class Doorkeeper(ISessionTokens tokens, Visitors visitors, RoomPost post, ILogger<Doorkeeper> logger) : Rounds(TimeSpan.FromSeconds(2), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        if (visitors.IsEmpty) return;
        post.GiveUpOnTheDeaf();
        var ended = await tokens.EndedLately();
        visitors.HangUp(session => session.IsStranger || session.IsRoomLost || ended.Contains(session.TokenHash));
    }
}
