using Faceoff.Bench.Poker;
using Holdem.Tests;

namespace Faceoff.Bench.Economy;

/// <summary>Hands that players of a kind have played against the game's bots, by the game's own rules. Evenings are drawn from it.</summary>
internal sealed class HandBook : IDisposable
{
    private const int Seats = 5;

    private static readonly string[] HandNames =
        ["highCard", "pair", "twoPair", "threeOfAKind", "straight", "flush", "fullHouse", "fourOfAKind", "straightFlush", "royalFlush"];

    private readonly BotTable bots = new(seed: 3, Seats);

    public void Dispose() => bots.Dispose();

    private Table Table => bots.Table;

    /// <param name="move">Moves for the player.</param>
    /// <param name="count">How many.</param>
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
        // Who shares a pot gets no XP for it.
        var xp = payout < pot - 1 ? 0 : pot / (10 * Table.BigBlindAmount) + 3;
        return new(net, payout / blind, xp, Table.NumBustedPlayers(), Table.EveryoneElseFolded() ? null : HandNames[player.GetBestHand().getValue()[0] - 1]);
    }
}
