/*
 * Plays hands with a player going at a given moment and in a given way, and fails if the table has
 * noted any fault. Each test case makes one Farewell table and reuses it for a series of Play
 * calls. Moments and seat counts come from the theory data, while the tests themselves loop over
 * the exits.
 */
using Faceoff.Game.Bank;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>A player leaves or is disconnected at any moment of a hand. This must not create or destroy any chips.</summary>
[Collection(nameof(DepartureTests))]
public sealed class DepartureTests
{
    /// <summary>
    /// Pairs each table size with each moment, so a new enum value is tested without a change here.
    /// Four moments, for example, would give 3 × 4 = 12 cases.
    /// </summary>
    public static TheoryData<int, Farewell.Moment> Cases => new(
        from seats in (int[])[2, 3, 5]
        from moment in Enum.GetValues<Farewell.Moment>()
        select (seats, moment));

    public static TheoryData<Farewell.Moment> Moments => [.. Enum.GetValues<Farewell.Moment>()];

    [Theory]
    [MemberData(nameof(Cases))]
    public void Who_goes_leaves_no_chip_to_nobody_and_makes_none(int seats, Farewell.Moment moment)
    {
        using var table = new Farewell(seats);
        foreach (var exit in Enum.GetValues<Exit>())
        {
            table.Play(moment, exit, isLeading: true);
            table.Play(moment, exit, isLeading: false);
        }

        // Checked only after the last exit, so one failure can report faults from several exits.
        Assert.True(table.Faults.Count == 0, string.Join('\n', [.. table.Faults, .. table.Story]));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void So_does_who_follows(int seats)
    {
        using var table = new Farewell(seats);
        foreach (var exit in Enum.GetValues<Exit>())
        {
            // Varies one of the two exits at a time, so not every pair of exits is played.
            table.Play(Farewell.Moment.HandsOpen, Exit.Death, isLeading: true, next: exit);
            table.Play(Farewell.Moment.HandsOpen, exit, isLeading: false, next: Exit.Window);
            table.Play(Farewell.Moment.Bet, exit, isLeading: false, next: Exit.Door, isLeaderSilent: true);
        }

        Assert.True(table.Faults.Count == 0, string.Join('\n', [.. table.Faults, .. table.Story]));
    }

    /// <summary>The service is killed, perhaps before it has noticed that a player is gone. The chips must still add up.</summary>
    [Theory]
    [MemberData(nameof(Moments))]
    public void Nor_does_the_end_of_the_service_once_the_others_have_played_on(Farewell.Moment moment)
    {
        // With three seats, two players remain when one goes, enough to play on.
        using var table = new Farewell(3);
        foreach (var exit in (Exit[])[Exit.Death, Exit.LineAfterLastWord, Exit.Line, Exit.Deafness])
        {
            table.Play(moment, exit, isLeading: true, endsService: true);
            table.Play(moment, exit, isLeading: false, endsService: true);
        }

        Assert.True(table.Faults.Count == 0, string.Join('\n', [.. table.Faults, .. table.Story]));
    }
}
