/*
 * Tests how `SendingPace` slows down or cuts off players who send too much. `Wait` has three
 * outcomes: completed with true lets the message pass, not completed makes the sender wait, and
 * completed with false refuses it. Time passes only when a test advances the clock.
 */
using Faceoff.Online.Local;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Rooms;

namespace Faceoff.Online.Tests.Rooms;

public sealed class SendingPaceTests
{
    private readonly SteppedClock clock = new();
    private readonly SendingPace pace;

    public SendingPaceTests() => pace = new SendingPace(clock);

    [Fact]
    public void Only_who_floods_the_table_has_to_wait()
    {
        // A busy game tells of a move or two each second, for an hour, and of many at once when it has found its line again.
        for (var second = 0; second < 3600; second++)
        {
            // That is 3,000 bytes in a usual second and 15,000 in the first of each minute, all
            // without a wait.
            for (var i = 0; i < (second % 60 == 0 ? 30 : 6); i++) Assert.True(MaySay(500));
            clock.Advance(TimeSpan.FromSeconds(1));
        }

        Assert.Contains(Enumerable.Range(0, 4), _ => !MaySay(RoomMessage.MaxBytes));
        clock.Advance(TimeSpan.FromMinutes(1));
        // These messages hold only 100 bytes together, so their number must count too.
        Assert.Contains(Enumerable.Range(0, 100), _ => !MaySay(1));
        clock.Advance(TimeSpan.FromMinutes(1));
        Assert.True(MaySay(RoomMessage.MaxBytes));
    }

    [Fact]
    public void Who_says_too_much_on_many_lines_at_once_loses_them()
    {
        // The list makes the twenty calls once; a lazy query would repeat them for each count.
        var lines = Enumerable.Range(0, 20).Select(_ => pace.Wait("ann", "home, table 1", RoomMessage.MaxBytes)).ToList();
        Assert.InRange(lines.Count(static line => !line.IsCompleted), 1, 5);
        Assert.InRange(lines.Count(static line => line is { IsCompleted: true, Result: false }), 10, 19);
    }

    [Fact]
    public void No_household_floods_a_table_under_ever_new_names()
    {
        Assert.Contains(Enumerable.Range(0, 8), number => !MaySay(RoomMessage.MaxBytes, $"account {number}"));
        // The flood above has used up the household's allowance at this table, but not at others.
        Assert.False(pace.AllowsToJoin("home, table 1", 100));
        Assert.True(pace.AllowsToJoin("home, table 2", 100));
        Assert.True(MaySay(100, "neighbour", "school, table 1"));
    }

    private bool MaySay(int length, string player = "ann", string household = "home, table 1") => pace.Wait(player, household, length) is { IsCompleted: true, Result: true };
}
