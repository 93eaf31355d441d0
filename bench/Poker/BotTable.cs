using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>A cash table at which bots play against whoever sits on the first seat. Nobody has action cards: with them, people win as often.</summary>
internal sealed class BotTable : IDisposable
{
    /// <summary>What everybody brings to each hand.</summary>
    public const int BigBlinds = 60;

    private readonly BareTable bare;

    public BotTable(int seed, int seats)
    {
        bare = new(seed);
        bare.Open(new($"0,Bots,{seats},CashGame,no,20,100,0.25,Chips,,,0,0,50,,,bg_posh,Posh") { tableNumber = 1 });
    }

    public Table Table => bare.Game.Table;

    /// <summary>What was won in the last hand.</summary>
    public Table.Share[] Won { get; private set; } = [];

    public void Dispose() => bare.Dispose();

    /// <param name="move">Moves for the first seat.</param>
    /// <param name="moveBot">Has a bot move.</param>
    /// <returns>What the first seat has won or lost, in big blinds.</returns>
    public double PlayHand(Action<Player, Table> move, Action<Player> moveBot)
    {
        foreach (var player in Table)
        {
            player.ChipStack = BigBlinds * Table.BigBlindAmount;
            // Each hand another style.
            player.SetAsBot(Player.BOT_OFFSET_INDEX + player.localSeatIndex);
            player.Mind.SetSeed(World.Current.Random.Next());
        }

        Won = PlainHand.Play(bare.Game, player =>
        {
            if (player.localSeatIndex == 0) move(player, Table);
            else moveBot(player);
        });
        return ((double)Table[0].ChipStack / Table.BigBlindAmount) - BigBlinds;
    }
}
