namespace Holdem;

/// <content>
/// What no other client's word changes. Nearly all of a table may be replaced by the master client's, but what the local player has brought, put in
/// and won is known here, and so is what the house asks for a hand.
/// </content>
public sealed partial class Table
{
    /// <summary>The master client has told of this table what can't be.</summary>
    public bool IsInDoubt { get; private set; }

    /// <summary>
    /// What the local player had, in the stack and in the pot, before the first move that the master client has still to approve. A card may have come too
    /// late, and then nobody else knows of the chips that it has brought.
    /// </summary>
    private (int Stack, int Bet)? beforeOpenMoves;

    /// <summary>The local player has made a move that may not count.</summary>
    public void NoteOpenMove() => beforeOpenMoves ??= (players[0].ChipStack, players[0].AmountInPot);

    /// <summary>All moves of the local player count.</summary>
    public void NoteMovesCount() => beforeOpenMoves = null;

    /// <summary>Whether another client's table can be what has become of this one.</summary>
    private bool CanBecome(TableRecord next)
    {
        var own = players[0];
        if (Array.Find(next.Players, player => player.ActorId == own.ActorId) is not { } then) return Doubt("The local player has no seat");
        if (!IsOwnStackLeft(then, isSameHand: next.HandsPlayed == GameController.Instance.NumMatches, TakenMeanwhile(next)))
            return Doubt($"The local player's {own.ChipStack} chips, and {own.AmountInPot} in the pot, have become {then.ChipStack} and {then.AmountInPot}");
        var areBlindsRight = next.BigBlindIndex <= (tableData.type == TableType.SitAndGo ? next.HandsPlayed : 0) &&
            next.BigBlind.Amount == BigBlindAt(next.BigBlindIndex) && next.SmallBlind.Amount <= next.BigBlind.Amount;
        if (!areBlindsRight) return Doubt($"Nobody plays for blinds of {next.SmallBlind.Amount} and {next.BigBlind.Amount} here");
        return next.Chips <= MostChips || Doubt($"Nobody has brought {next.Chips} chips");
    }

    /// <summary>
    /// Nobody but this client moves chips out of the own stack, and no card has done so that is not played here as well. Only where this client has fallen
    /// behind, ante and blind may have been paid elsewhere, and cards have taken something.
    /// </summary>
    private bool IsOwnStackLeft(PlayerState then, bool isSameHand, int taken)
    {
        // Whoever comes back to a tournament learns from the others how it stands.
        if (GameController.Instance.NumMatches == 0 && PlayerData.connectionData.isQuickJoiner) return true;
        var (stack, bet) = (players[0].ChipStack, isSameHand ? players[0].AmountInPot : 0);
        var all = (long)stack + bet;
        if (beforeOpenMoves is { } before)
        {
            // A card that came too late may also have taken chips back out of the pot, where they still lie for everybody else.
            var betBefore = isSameHand ? before.Bet : 0;
            (all, bet) = (Math.Min(all, (long)before.Stack + betBefore), Math.Max(bet, betBefore));
        }

        all -= taken;
        return then.ChipStack >= all - bet - Math.Max(0, EntryFee - bet) && (long)then.ChipStack + then.AmountInPot >= all;
    }

    /// <summary>What others' cards can have taken from the local player in moves that this client has missed: they are gone since.</summary>
    private int TakenMeanwhile(TableRecord next)
    {
        if (next.MoveCount == moveCount && next.HandsPlayed == GameController.Instance.NumMatches) return 0;
        var left = next.Players.SelectMany(static player => player.ActionCards.Concat(player.DeployedSecretCards)).Select(static card => (card.Owner, card.Kind)).ToList();
        return players.Skip(1).SelectMany(static player => player.AllActionCards)
            .Where(card => !left.Remove((OwnerOf(card), card.Type))).Sum(card => card.MostToTakeFrom(players[0]));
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
