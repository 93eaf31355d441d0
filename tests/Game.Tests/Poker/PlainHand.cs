/*
 * Plays a whole hand by calling the table's rules directly. Play begins the hand, asks the given
 * delegate for one move after another, deals the next cards whenever a betting round is over, and
 * pays out once one player is left or the river round has ended. Begin, EndBettingRound and
 * MoveBot can also be used alone, and MoveBot fits as the delegate.
 */
#pragma warning disable IDE0005 // The benchmark plays more of them, and knows no global usings.
using Faceoff.Engine;
using Faceoff.GameCore.GameFlow;

namespace Holdem.Tests;

/// <summary>A hand by the rules alone: nobody waits, and no cards fly.</summary>
internal static class PlainHand
{
    private const double Frame = 0.25;

    /// <param name="game">At its table everybody has chips.</param>
    /// <param name="move">Makes a move for whoever is on turn.</param>
    /// <returns>Who has won what.</returns>
    public static Table.Share[] Play(GameController game, Action<Player> move)
    {
        var table = game.Table;
        Begin(game);
        while (!table.EveryoneElseFolded())
        {
            // Once no more betting is possible, the loop asks nobody for a move and only deals the
            // remaining board cards.
            table.isAutoShowingDown = table.IsBettingOver;
            if (!table.IsRoundOver() && !table.isAutoShowingDown)
            {
                table.CurrentSeatIndex = table.NextToAct(table.CurrentSeatIndex);
                move(game.CurrentPlayer!);
            }
            else if (table.IsInRiverOrFaceoff)
            {
                break;
            }
            else
            {
                EndBettingRound(table);
            }
        }

        return Pay(game);
    }

    /// <summary>Deals, and has the blinds paid.</summary>
    public static void Begin(GameController game)
    {
        var table = game.Table;
        table.StartNextMatch(table.AreBlindsAboutToRise);
        table.GeneratePlayersHoleAndActionCards(isFirstMatch: true);
        table.DealCommunityCards();
        if (game.CurrentTableType == TableType.CashGame)
        {
            table.CollectAnte();
            // The ante must not count towards the bets of the first round, so this is cleared
            // before the blinds are paid.
            foreach (var player in table) player.amountAddedToPotThisBettingRound = 0;
        }

        table.PaySmallBlind();
        table.PayBigBlind();
    }

    public static void EndBettingRound(Table table)
    {
        table.lastPlayerIdWhoMadeBet = -1;
        table.AreHoldemCardsFrozen = false;
        foreach (var player in table) player.amountAddedToPotThisBettingRound = 0;
        table.getPot().amountToCall = 0;
        // The number of cards is fixed before the first is shown: three for the flop, then one a
        // round.
        for (var cards = table.IsInPreflop ? 3 : 1; cards > 0 && !table.IsInRiverOrFaceoff; cards--) table.ShowNextCard();
        table.CurrentSeatIndex = table.DealerPosition;
        table.ResetAllPlayersTurn();
    }

    /// <summary>Lets a bot move as it would in the game.</summary>
    public static void MoveBot(Player bot)
    {
        // A single MoveNext runs the decision only up to its first pause, and the next line
        // carries out what was decided.
        bot.Mind.MakeADecision().MoveNext();
        bot.Mind.DoLastDecision();
        while (bot.isWaitingForTurn) World.Current.Step(Frame);
    }

    private static Table.Share[] Pay(GameController game)
    {
        var table = game.Table;
        // Uncalled chips go back first, so that they are neither raked nor won. The shares are
        // read after the rake and before the payout.
        table.ReturnUncalledChips();
        if (!table.EveryoneElseFolded()) table.CalculateWinners(out _);
        game.Payout.RakePot();
        var shares = table.GetShares();
        if (table.EveryoneElseFolded()) table.PayOut(shares);
        else table.FaceOff();
        return shares;
    }
}
