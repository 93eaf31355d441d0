using Faceoff.Online.Hosting;

namespace Faceoff.Online.Rooms;

/// <summary>Keeps a <see cref="RoomHall"/> going. A busy service has changes all the time; who looks at the lobby needn't hear of each by itself.</summary>
internal sealed class RoomClock(RoomHall hall, ILogger<RoomClock> logger) : Rounds(TimeSpan.FromMilliseconds(100), logger)
{
    protected override async Task Go(CancellationToken stoppingToken)
    {
        await hall.WaitForNews(stoppingToken);
        hall.Run();
    }
}
