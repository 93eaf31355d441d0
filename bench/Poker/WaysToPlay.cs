namespace Faceoff.Bench.Poker;

/// <summary>How people may play who are no bots.</summary>
internal static class WaysToPlay
{
    public static void BetPot(Player player, Table table)
    {
        if (!player.Offer.IsRaise) player.Bet(Math.Max(player.Offer.GetBetOptions()[2], table.MinRaise()), logAction: false);
        else player.RaiseTo(Math.Max(player.Offer.GetRaiseOptions()[2], table.MinRaise()), logAction: false);
    }

    public static void PlayByOdds(Player player, Table table)
    {
        var chance = WinChance.OfLocalPlayer(table);
        var owed = Math.Min(player.AmountOwed, player.ChipStack);
        var odds = (double)owed / (owed + table.getPot().Amount);
        if (chance > 1.3 * odds && chance > 1.6 / table.GetPlayersPlaying().Count) BetPot(player, table);
        else if (chance >= 1.1 * odds) PayUp(player);
        else player.Fold(logAction: false);
    }

    public static void PayUp(Player player)
    {
        if (player.AmountOwed > 0) player.Call(logAction: false);
        else player.Check(logAction: false);
    }
}
