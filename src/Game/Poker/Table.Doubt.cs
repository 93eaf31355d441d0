namespace Holdem;

/// <content>
/// What no other client's word changes. Nearly all of a table may be replaced by the master client's, but the <see cref="Ledger"/> has to explain what
/// becomes of the local player's chips, and the hands played tell what the house asks for the next.
/// </content>
public sealed partial class Table
{
    internal Ledger Ledger { get; }

    /// <summary>The master client has told of this table what can't be.</summary>
    public bool IsInDoubt { get; private set; }

    /// <summary>What can lie here at the next word of the master client. Whoever has just come doesn't know what the others have won.</summary>
    private long MostChips => tableData.type == TableType.SitAndGo
        ? (long)players.Count * tableData.sitAndGoStartingChips
        : roundCounter == 0
            ? int.MaxValue
            : Math.Min(int.MaxValue, GetState().Chips + ((long)players.Count * tableData.MaxBuyIn));

    /// <summary>The hands that were begun before the one that this table begins.</summary>
    public static int HandsBefore(byte[] state) => state.Length < sizeof(int) ? 0 : BitConverter.ToInt32(state.AsSpan(^sizeof(int)..));

    /// <summary>Whether another client's table can be what has become of this one.</summary>
    private bool CanBecome(TableRecord next)
    {
        var own = players[0];
        // A seat without a hero is an empty one.
        if (Array.Find(next.Players, player => player.ActorId == own.ActorId) is not { HeroIndex: < (byte)Hero.MAX } then) return Doubt("The local player has no seat");
        // One hand may have passed this client by. Whoever has just come doesn't know how many there were.
        if (roundCounter > 0 && next.HandsPlayed > roundCounter + 1) return Doubt($"Hand {next.HandsPlayed} can't follow hand {roundCounter}");
        if (!tableData.hasActionCards && Array.Exists(next.Players, static player => player.ActionCards.Length + player.DeployedSecretCards.Length > 0))
            return Doubt("Nobody holds action cards here");
        if (!Ledger.Explains(next)) return Doubt($"The local player's {own.ChipStack} chips, and {own.AmountInPot} in the pot, have become {then.ChipStack} and {then.AmountInPot}");
        var step = BlindStepOf(next.HandsPlayed);
        if (next.BigBlindIndex != step || next.BigBlind.Amount != BigBlindAt(step) || next.SmallBlind.Amount != next.BigBlind.Amount / 2)
            return Doubt($"Nobody plays hand {next.HandsPlayed} for blinds of {next.SmallBlind.Amount} and {next.BigBlind.Amount} here");
        return next.Chips <= MostChips || Doubt($"Nobody has brought {next.Chips} chips");
    }

    private static bool Doubt(string reason)
    {
        HxDebug.LogWarning("The master client's table can't be this one: " + reason);
        return false;
    }
}
