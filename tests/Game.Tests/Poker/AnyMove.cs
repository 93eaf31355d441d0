/*
 * Turns one draw out of ten into a fold, an all-in, a raise, a call or a check, using only the
 * caller's Random.
 */
namespace Holdem.Tests;

/// <summary>The moves of somebody who plays without looking.</summary>
internal static class AnyMove
{
    public static void Make(Player player, Table table, Random random, bool logAction)
    {
        switch (random.Next(10))
        {
            case 0 when player.AmountOwed > 0:
                player.Fold(logAction);
                break;
            case 1:
                player.AllIn(logAction);
                break;
            // A 0 also lands here if nothing is owed, so a free turn is never folded.
            case < 5:
                player.Bet(Math.Max(player.Offer.GetRaiseOptions()[random.Next(3)], table.MinRaise()), logAction);
                break;
            default:
                if (player.AmountOwed > 0) player.Call(logAction);
                else player.Check(logAction);
                break;
        }
    }
}
