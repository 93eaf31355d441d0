using Faceoff.Bench.Poker;
using Holdem.Tests;

namespace Faceoff.Bench.Economy;

/// <summary>Plays hands of a simulated player against the game's bots. The benchmark then picks from these hands at random.</summary>
internal sealed class HandBook : IDisposable
{
    private const int Seats = 5;

    private static readonly string[] HandNames =
        ["highCard", "pair", "twoPair", "threeOfAKind", "straight", "flush", "fullHouse", "fourOfAKind", "straightFlush", "royalFlush"];

    private readonly BotTable bots = new(seed: 3, Seats);

    public void Dispose() => bots.Dispose();

    private Table Table => bots.Table;

    /// <param name="move">Makes the player's moves.</param>
    /// <param name="count">The number of hands.</param>
    public PlayedHand[] Play(Action<Player, Table> move, int count)
    {
        var hands = new PlayedHand[count];
        for (var i = 0; i < count; i++) hands[i] = Note(bots.PlayHand(move, PlainHand.MoveBot));
        return hands;
    }

    private PlayedHand Note(double net)
    {
        var (player, blind) = (Table[0], (double)Table.BigBlindAmount);
        var payout = bots.Won.Where(share => share.Player == player).Sum(static share => share.Chips);
        if (payout == 0) return new(net, payout / blind, player.IsFolded ? GameConstants.FOLD_XP_MULTIPLIER : 1, 0, null);

        var pot = bots.Won.Sum(static share => share.Chips);
        // A player who shares a pot gets no XP for it.
        var xp = payout < pot - 1 ? 0 : pot / (10 * Table.BigBlindAmount) + 3;
        return new(net, payout / blind, xp, Table.NumBustedPlayers(), Table.EveryoneElseFolded() ? null : HandNames[player.GetBestHand().getValue()[0] - 1]);
    }
}
