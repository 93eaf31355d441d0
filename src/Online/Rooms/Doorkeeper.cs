using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>
/// Closes connections to the rooms if the client doesn't sign in or read its messages, or if its session has ended or its room is lost. A new password, for
/// example, ends the account's other sessions.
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
