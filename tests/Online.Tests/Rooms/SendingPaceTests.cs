using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public sealed class SendingPaceTests
{
    [Fact]
    public void Only_who_floods_the_table_has_to_wait()
    {
        var clock = new SteppedClock();
        var pace = new SendingPace(clock);
        // A busy table: a few states and many small events a second, for an hour.
        for (var second = 0; second < 3600; second++)
        {
            for (var i = 0; i < 20; i++) Assert.True(pace.Wait(i < 2 ? 10_000 : 20).IsCompleted);
            clock.Advance(TimeSpan.FromSeconds(1));
        }

        Assert.Contains(Enumerable.Range(0, 20), _ => !pace.Wait(RoomMessage.MaxBytes).IsCompleted);
        clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Contains(Enumerable.Range(0, 600), _ => !pace.Wait(1).IsCompleted);
        clock.Advance(TimeSpan.FromMinutes(1));
        Assert.True(pace.Wait(RoomMessage.MaxBytes).IsCompleted);
    }
}
