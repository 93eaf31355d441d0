/*
 * Plays a number of sit-and-go tournaments for each way to play and prints how many the first seat
 * won and what share of the fees came back. Run builds a new table from the same seed for each
 * way, then calls Play once per tournament. Play seats new players, plays hand after hand until
 * the first seat is out or alone, and returns its place, from which Run gets the prize.
 */
using System.Globalization;
using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>Measures how often each strategy wins a tournament against bots, and how much of the fees it gets back as prizes.</summary>
internal sealed class TournamentBench(BareTable bare, TableData data)
{
    public static void Run(int count, int seats)
    {
        foreach (var (name, move) in WaysToPlay.All)
        {
            using var bare = new BareTable(seed: 1);
            var data = TableData.GetAllTableData().First(table => table.type == TableType.SitAndGo && table.numSeats == seats);
            data.hasActionCards = false;
            var bench = new TournamentBench(bare, data);
            var places = new (int Place, int Sharers)[count];
            for (var i = 0; i < count; i++) places[i] = bench.Play(move);
            var won = places.Average(static place => place.Place == 1 ? 1.0 : 0);
            // The standard error of a share: with 25% won in 100 tournaments, it is the root of
            // 0.25 * 0.75 / 100, or about 4.3%.
            var doubt = Math.Sqrt(won * (1 - won) / count);
            // The mean prize divided by the fee: 1 means that the prizes just pay for the entries.
            var prize = places.Average(place => data.PrizeOf(place.Place, place.Sharers)) / data.sitAndGoBuyin;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"Who {name} wins {100 * won:0.0}% of all tournaments, give or take {100 * doubt:0.0}, and gets {100 * prize:0}% of the fees back"));
        }
    }

    /// <returns>The first seat's place, and how many have the same.</returns>
    private (int Place, int Sharers) Play(Action<Player, Table> move)
    {
        var table = bare.Open(data);
        foreach (var player in table)
        {
            player.SetAsBot(Player.BOT_OFFSET_INDEX + player.localSeatIndex);
            player.Mind.SetSeed(World.Current.Random.Next());
            player.ChipStack = data.sitAndGoStartingChips;
        }

        // Made once the players have their chips, and kept for the whole tournament, as the place
        // depends on who went out before.
        var busted = new BustedPlayers(table);
        while (!table[0].isBusted)
        {
            // The first seat still has chips here, so it has won alone when all others are out.
            if (table.Skip(1).All(static bot => bot.isBusted)) return (1, 1);
            PlainHand.Play(bare.Game, player =>
            {
                if (player.localSeatIndex == 0) move(player, table);
                else PlainHand.MoveBot(player);
            });
            // Called after each hand for its effect on busted, which PlaceOf reads at the end; the
            // result isn't needed.
            busted.HasAPlayerJustBustedOut();
        }

        return busted.PlaceOf(table[0]);
    }
}
