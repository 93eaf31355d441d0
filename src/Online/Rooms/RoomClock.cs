using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>Runs a <see cref="RoomHall"/>, at most ten times a second, so that many changes of the lobbies are sent together.</summary>
internal sealed class RoomClock(RoomHall hall, ILogger<RoomClock> logger) : Rounds(TimeSpan.FromMilliseconds(100), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        await hall.WaitForNews(stoppingToken);
        hall.Run();
    }
}
