using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>
/// Measures what each way to play wins at a table of bots, and how often the bots fold to a bet. "bots 5000 5" plays 5,000 hands at a table with five seats
/// for each way. Nobody has action cards.
/// </summary>
internal sealed class BotBench
{
    private readonly List<Answer> answers = [];
    private readonly List<double> won = [];

    public static void Run(int hands, int seats)
    {
        foreach (var (name, move) in WaysToPlay.All)
        {
            using var table = new BotTable(seed: 1, seats);
            var bench = new BotBench();
            for (var hand = 0; hand < hands; hand++) bench.won.Add(table.PlayHand(move, bot => bench.MoveBot(bot, table.Table)));
            bench.Tell(name);
        }
    }

    private void MoveBot(Player bot, Table table)
    {
        var (owed, pot, paid) = (bot.AmountOwed, table.getPot().Amount, (double)bot.AmountInPot / table.BigBlindAmount);
        PlainHand.MoveBot(bot);
        if (owed > 0 && table.lastPlayerIdWhoMadeBet == table[0].ActorId)
            answers.Add(new(table.getCommunityCards().CountInUse, (double)owed / (pot - owed), paid, bot.Mind.handValue, bot.Mind.LastActionIsFold));
    }

    private void Tell(string way)
    {
        var mean = won.Average();
        var doubt = Math.Sqrt(won.Average(sum => (sum - mean) * (sum - mean)) / won.Count);
        Console.WriteLine($"Who {way} wins {100 * mean:0} big blinds in 100 hands, give or take {100 * doubt:0}");
        if (answers.Count == 0) return;
        Console.WriteLine("  Bots fold");
        Share("with so many cards open", static answer => answer.Open);
        Share("to bets of so many quarters of the pot", static answer => (int)Math.Round(4 * answer.Size));
        Share("who have paid so many big blinds", static answer => answer.Paid switch { < 3 => 0, < 10 => 3, < 20 => 10, _ => 20 });
        Share("who see so many tenths of a chance", static answer => (int)(10 * answer.Chance));
    }

    private void Share(string by, Func<Answer, int> part) => Console.WriteLine($"    {by}: " + string.Join(", ", answers.GroupBy(part)
        .Where(static group => group.Count() > 20).OrderBy(static group => group.Key)
        .Select(static group => $"{group.Key}: {100.0 * group.Count(static answer => answer.IsFold) / group.Count():0}%")));

    /// <summary>What a bot did about the player's bet.</summary>
    /// <param name="Open">The open cards on the board.</param>
    /// <param name="Size">The bet as a part of the pot before it.</param>
    /// <param name="Paid">Big blinds that the bot had put in.</param>
    /// <param name="Chance">The bot's estimate of its chance to win.</param>
    /// <param name="IsFold">Whether the bot folded.</param>
    private readonly record struct Answer(int Open, double Size, double Paid, float Chance, bool IsFold);
}
