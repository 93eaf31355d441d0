namespace Holdem;

/// <content>
/// What no other client's word changes. Nearly all of a table may be replaced by the master client's, but what the local player has brought, put in
/// and won is known here, and so is what the house asks for a hand.
/// </content>
public sealed partial class Table
{
    /// <summary>The master client has told of this table what can't be.</summary>
    public bool IsInDoubt { get; private set; }

    /// <summary>Whether another client's table can be what has become of this one.</summary>
    private bool CanBecome(TableRecord next)
    {
        var own = players[0];
        if (Array.Find(next.Players, player => player.ActorId == own.ActorId) is not { } then) return Doubt("The local player has no seat");
        // Nobody but this client moves chips out of the own stack, and no card has done so that is not played here as well. Where this client has
        // fallen behind, the house has been paid elsewhere.
        if (then.ChipStack + EntryFee < own.ChipStack) return Doubt($"The local player's {own.ChipStack} chips have become {then.ChipStack}");
        var isSameHand = next.HandsPlayed == GameController.Instance.NumMatches;
        if (isSameHand && (long)then.ChipStack + then.AmountInPot < (long)own.ChipStack + own.AmountInPot)
            return Doubt($"The local player's {own.AmountInPot} chips in the pot have become {then.AmountInPot}");
        var areBlindsRight = next.BigBlindIndex <= (tableData.type == TableType.SitAndGo ? next.HandsPlayed : 0) &&
            next.BigBlind.Amount == BigBlindAt(next.BigBlindIndex) && next.SmallBlind.Amount <= next.BigBlind.Amount;
        if (!areBlindsRight) return Doubt($"Nobody plays for blinds of {next.SmallBlind.Amount} and {next.BigBlind.Amount} here");
        return next.Chips <= MostChips || Doubt($"Nobody has brought {next.Chips} chips");
    }

    /// <summary>
    /// What can lie here at the next word of the master client. Whoever has just come doesn't know what the others have won; from then on only
    /// buy-ins add to it.
    /// </summary>
    private long MostChips => tableData.type == TableType.SitAndGo
        ? (long)players.Count * tableData.sitAndGoStartingChips
        : GameController.Instance.NumMatches == 0
            ? int.MaxValue
            : Math.Min(int.MaxValue, GetState().Chips + ((long)players.Count * tableData.MaxBuyIn));

    private static bool Doubt(string reason)
    {
        HxDebug.LogWarning("The master client's table can't be this one: " + reason);
        return false;
    }
}
