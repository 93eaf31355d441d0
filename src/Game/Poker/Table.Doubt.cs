namespace Holdem;

/// <content>
/// Checks of the master client's tables. Such a table can replace nearly all of the local one, but the <see cref="Ledger"/> must be able to explain any loss of
/// the local player's chips, and the blinds must fit the number of hands played.
/// </content>
public sealed partial class Table
{
    internal Ledger Ledger { get; }

    /// <summary>Whether the master client has sent a table that can't be true.</summary>
    public bool IsInDoubt { get; private set; }

    /// <summary>The most chips that there can be at the table. Unlimited for a player who has just joined a cash table, and doesn't know the stacks.</summary>
    private long MostChips => tableData.type == TableType.SitAndGo
        ? (long)players.Count * tableData.sitAndGoStartingChips
        : roundCounter == 0
            ? int.MaxValue
            : Math.Min(int.MaxValue, GetState().Chips + ((long)players.Count * tableData.MaxBuyIn));

    /// <summary>Returns the number of hands played before the one that begins with this table state.</summary>
    public static int HandsBefore(byte[] state) => state.Length < sizeof(int) ? 0 : BitConverter.ToInt32(state.AsSpan(^sizeof(int)..));

    /// <summary>Whether the table state from the master client can follow the present one, as far as this client knows.</summary>
    private bool CanBecome(TableRecord next)
    {
        var own = players[0];
        // The local player must have a seat with a hero: a seat without a hero is empty.
        if (Array.Find(next.Players, player => player.ActorId == own.ActorId) is not { HeroIndex: < (byte)Hero.MAX } then) return Doubt("The local player has no seat");
        // This client can have missed one hand at most, unless it has just joined.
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
