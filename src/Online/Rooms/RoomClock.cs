using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>Runs a <see cref="RoomHall"/>, at most ten times a second, so that the lobbies get the many changes of a busy service together.</summary>
internal sealed class RoomClock(RoomHall hall, ILogger<RoomClock> logger) : Rounds(TimeSpan.FromMilliseconds(100), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        await hall.WaitForNews(stoppingToken);
        hall.Run();
    }
}
