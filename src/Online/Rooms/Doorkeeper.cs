using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Sends away who has no business in the rooms: those who don't say who they are, those whose session has ended, those whose room is lost, and those
/// who never listen.
/// With a new password the player gets rid of whoever had the old one, also at a table.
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
