using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>A cash table for bots and the player on the first seat. Nobody has action cards, as players win as often with them as without.</summary>
internal sealed class BotTable : IDisposable
{
    /// <summary>Each player's stack at the start of a hand, in big blinds.</summary>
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

    /// <param name="move">Makes the first seat's moves.</param>
    /// <param name="moveBot">Makes a bot's move.</param>
    /// <returns>What the first seat has won or lost, in big blinds.</returns>
    public double PlayHand(Action<Player, Table> move, Action<Player> moveBot)
    {
        foreach (var player in Table)
        {
            player.ChipStack = BigBlinds * Table.BigBlindAmount;
            // Give each player a new playing style for this hand.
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
