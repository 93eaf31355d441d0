using Holdem.Tests;

namespace Faceoff.GameCore.Tests.GameFlow;

public sealed class BustedPlayersTests : TableRun
{
    /// <summary>Of players who bust in one hand, the one with more chips before it gets the better place. Equal stacks share places and prizes.</summary>
    [Theory]
    [InlineData("2000 900 900 500", "2:500 2:500 4:0")]
    [InlineData("2000 500 900 700", "4:0 2:1000 3:0")]
    [InlineData("2000 2000 2000 2000", "2:333 2:333 2:333")]
    public void Those_who_go_out_in_one_hand_have_a_place_each(string stacks, string places)
    {
        Seat(SitAndGoTable, Array.ConvertAll(stacks.Split(' '), int.Parse));
        Assert.Equal(places, string.Join(' ', GoOut([.. Table.Skip(1)]).Select(static place => $"{place.Place}:{place.Prize}")));
    }

    [Fact]
    public void A_tournament_pays_its_two_prizes_and_no_chip_more()
    {
        var random = new SeededRandom(TestSeed.Value);
        for (var tournament = 0; tournament < 100; tournament++)
        {
            Seat(SitAndGoTable, [.. Enumerable.Range(0, random.Next(2, 6)).Select(_ => 500 * random.Next(1, 4))]);
            var paid = 0;
            while (Table.Where(static player => player.HoldsChips).ToArray() is { Length: > 1 } players)
            {
                random.Shuffle(players);
                paid += GoOut(players[random.Next(1, players.Length + 1)..]).Sum(static place => place.Prize);
            }

            // A shared prize is rounded down, so some chips may not be paid.
            Assert.InRange(paid, SitAndGoTable.sitAndGoSecondPrize - Table.GetPlayers().Count, SitAndGoTable.sitAndGoSecondPrize);
        }
    }

    /// <summary>Has these players lose everything in one hand.</summary>
    private (int Place, int Prize)[] GoOut(Player[] losers)
    {
        Table.StartNextMatch(shouldIncreaseBlinds: false);
        foreach (var loser in losers) loser.ChipStack = 0;
        var busted = new BustedPlayers(Table);
        busted.HasAPlayerJustBustedOut();
        return Array.ConvertAll(losers, loser => (busted.PlaceOf(loser).Place, SitAndGoTable.PrizeOf(busted.PlaceOf(loser).Place, busted.PlaceOf(loser).Sharers)));
    }
}
