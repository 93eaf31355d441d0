/*
 * Holds the strategies that the bot and tournament benchmarks compare, as pairs of a name and a
 * move. The benchmarks call a move whenever the first seat has to act, and each move ends in one
 * action of the player. The names continue a printed sentence that starts with "Who", so they need
 * a verb in the third person.
 */
using Holdem.Tests;

namespace Faceoff.Bench.Poker;

/// <summary>How somebody may play against bots.</summary>
internal static class WaysToPlay
{
    public static readonly (string Name, Action<Player, Table> Move)[] All =
    [
        ("bets the pot with anything", BetPot),
        ("bets all that is allowed with anything", BetMost),
        ("plays by the odds", PlayByOdds),
        ("calls everything", static (player, _) => PayUp(player)),
        ("plays as bots do", static (player, _) => PlainHand.MoveBot(player)),
    ];

    public static void PlayByOdds(Player player, Table table)
    {
        var chance = WinChance.OfLocalPlayer(table);
        // A player can't pay more than the stack, so a short stack gets better odds.
        var owed = Math.Min(player.AmountOwed, player.ChipStack);
        // The chance at which a call breaks even: to pay 50 into a pot of 150 takes 50 / 200 =
        // 0.25. With four players, this bets above 0.4 (1.6 / 4, as 1.3 * 0.25 is less), calls
        // from 0.275, and folds below.
        var odds = (double)owed / (owed + table.getPot().Amount);
        if (chance > 1.3 * odds && chance > 1.6 / table.GetPlayersPlaying().Count) BetPot(player, table);
        else if (chance >= 1.1 * odds) PayUp(player);
        else player.Fold(logAction: false);
    }

    public static void PayUp(Player player)
    {
        // Tells a call from a check, so callers needn't know whether there is a bet to pay.
        if (player.AmountOwed > 0) player.Call(logAction: false);
        else player.Check(logAction: false);
    }

    /// <summary>
    /// The third option may be less than the smallest raise allowed, so the larger of both is bet.
    /// </summary>
    private static void BetPot(Player player, Table table) => player.Bet(Math.Max(BetsOnOffer(player)[2], table.MinRaise()), logAction: false);

    /// <summary>Goes all in as soon as that is little more than the pot.</summary>
    private static void BetMost(Player player, Table table)
    {
        // An option of -1 counts as not on offer; then the pot is bet instead.
        if (BetsOnOffer(player)[3] != -1) player.AllIn(logAction: false);
        else BetPot(player, table);
    }

    private static int[] BetsOnOffer(Player player) => player.Offer.IsRaise ? player.Offer.GetRaiseOptions() : player.Offer.GetBetOptions();
}
