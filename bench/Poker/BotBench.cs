using Faceoff.Engine;
using Faceoff.GameCore.Shell;
using Holdem;
using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>
/// What ways to play bring at a table of bots, and how often those give up when somebody bets: "bots 5000 5" is 5,000 hands with five seats for each
/// way. Nobody has action cards.
/// </summary>
internal sealed class BotBench
{
    /// <summary>What everybody brings to each hand.</summary>
    private const int BigBlinds = 60;

    private static readonly (string Name, Action<Player, Table> Move)[] Ways =
    [
        ("bets the pot with anything", static (player, table) => BetPot(player, table)),
        ("plays by the odds", PlayByOdds),
        ("calls everything", static (player, _) => PayUp(player)),
    ];

    private readonly List<Answer> answers = [];
    private readonly List<double> won = [];

    public static void Run(int hands, int seats)
    {
        foreach (var (name, move) in Ways)
        {
            using var table = new BareTable(seed: 1);
            var bench = new BotBench();
            bench.Play(table, hands, seats, move);
            bench.Tell(name);
        }
    }

    private static void BetPot(Player player, Table table)
    {
        if (player.AmountOwed == 0 && !table.IsInPreflop) player.Bet(Math.Max(player.GetBetOptions()[2], table.MinRaise()), logAction: false);
        else player.RaiseTo(Math.Max(player.GetRaiseOptions()[2], table.MinRaise()), logAction: false);
    }

    private static void PlayByOdds(Player player, Table table)
    {
        var chance = WinChance.OfLocalPlayer(table);
        var owed = Math.Min(player.AmountOwed, player.ChipStack);
        var odds = (double)owed / (owed + table.getPot().Amount);
        if (chance > 1.3 * odds && chance > 1.6 / table.GetPlayersPlaying().Count) BetPot(player, table);
        else if (chance >= 1.1 * odds) PayUp(player);
        else player.Fold(logAction: false);
    }

    private static void PayUp(Player player)
    {
        if (player.AmountOwed > 0) player.Call(logAction: false);
        else player.Check(logAction: false);
    }

    private void Play(BareTable bare, int hands, int seats, Action<Player, Table> move)
    {
        var game = bare.Game;
        var data = MenuManager.Instance.currentTableData = new($"0,Bots,{seats},CashGame,no,20,100,0.25,Chips,,,0,0,50,,,bg_posh,Posh") { tableNumber = 1 };
        game.pokerTable = new([.. Enumerable.Range(0, seats).Select(Sit)], data, dealerPosition: 0);
        game.SetupAvatarsForTable(seats);
        for (var hand = 0; hand < hands; hand++)
        {
            foreach (var player in game.Table)
            {
                player.ChipStack = BigBlinds * game.Table.BigBlindAmount;
                if (player.localSeatIndex == 0) continue;
                // Each hand another style.
                player.SetAsBot(Player.BOT_OFFSET_INDEX + player.localSeatIndex);
                player.SetSeed(World.Current.Random.Next());
            }

            PlainHand.Play(game, player =>
            {
                if (player.localSeatIndex == 0) move(player, game.Table);
                else MoveBot(player, game.Table);
            });
            won.Add(((double)game.Table[0].ChipStack / game.Table.BigBlindAmount) - BigBlinds);
        }
    }

    private static Player Sit(int seat) => new(((char)('A' + seat)).ToString()) { localSeatIndex = seat, heroIndex = (byte)seat };

    private void MoveBot(Player bot, Table table)
    {
        var (owed, pot, paid) = (bot.AmountOwed, table.getPot().Amount, (double)bot.AmountInPot / table.BigBlindAmount);
        PlainHand.MoveBot(bot);
        if (owed > 0 && table.lastPlayerIdWhoMadeBet == table[0].ActorId)
            answers.Add(new(table.getCommunityCards().CountInUse, (double)owed / (pot - owed), paid, bot.handValue, bot.LastActionIsFold));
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
    /// <param name="Chance">What the bot thought of its cards.</param>
    /// <param name="IsFold">It gave up.</param>
    private readonly record struct Answer(int Open, double Size, double Paid, float Chance, bool IsFold);
}
