namespace Faceoff.GameCore.GameFlow;

/// <summary>What the local player has paid for a seat at a table, and what he or she can still lose there.</summary>
internal sealed class Stake(Table table, Takings takings)
{
    /// <summary>Whether the local player has finished this Sit&amp;Go, with a place and its prize.</summary>
    private bool hasPlacement;

    /// <summary>Chips paid for a tournament that the local player has not finished yet; 0 if paid in gold.</summary>
    public int Fee => hasPlacement ? 0 : table.tableData.FeeInChips;

    /// <summary>The bet that the local player would lose by leaving a cash table now.</summary>
    public int BetToLose => table.tableData.type == TableType.CashGame ? takings.Now.Bet : 0;

    /// <summary>Whether the local player would lose anything by leaving now.</summary>
    public bool IsAtRisk => BetToLose > 0 || (table.tableData.type == TableType.SitAndGo && !table[0].isBusted && !hasPlacement);

    /// <summary>Whether the player can pay the fee of a tournament.</summary>
    public static bool CanPayFee(TableData tournament) => PurseFor(tournament)?.serverCachedVal >= tournament.sitAndGoBuyin;

    /// <summary>Takes the buy-in from the player's balance.</summary>
    /// <param name="chips">The buy-in at a cash table; a tournament has its own fee.</param>
    /// <param name="onAnswer">Called, at once or later, with whether the buy-in was paid.</param>
    public void Pay(int chips, Action<bool> onAnswer)
    {
        // A player who reconnects has already paid for the seat.
        if (PlayerData.connectionData.isQuickJoiner) return;
        if (table.tableData.type == TableType.SitAndGo) MoveFee(-table.tableData.sitAndGoBuyin, onAnswer);
        else PlayerData.currency.chips?.BuyIn(chips, onAnswer);
        KeepPlace();
    }

    /// <summary>Stores the name of a tournament's room, which keeps the player's seat if the connection breaks or the game is killed.</summary>
    public void KeepPlace()
    {
        if (table.tableData.type == TableType.SitAndGo && !hasPlacement) KeptPlace.Keep(MultiplayerManager.Instance.Stay.Room, table.tableData);
    }

    /// <summary>
    /// Refunds the local player when the service ends the table: the bets of a hand that nobody has won, or the fee of a tournament that he or she has not
    /// finished yet.
    /// </summary>
    public void Return()
    {
        if (table.tableData.type == TableType.CashGame) GameController.Instance.Payout.ReturnChips();
        else if (!hasPlacement) MoveFee(table.tableData.sitAndGoBuyin, onAnswer: null);
    }

    /// <summary>Shows the local player's place in the Sit&amp;Go, which is over for him or her. Further calls do nothing.</summary>
    /// <param name="place">1 for the winner.</param>
    /// <param name="sharers">How many players have this place.</param>
    public void ShowPlacement(int place, int sharers = 1)
    {
        if (hasPlacement) return;
        hasPlacement = true;
        // The room need not keep the player's seat any more.
        KeptPlace.GiveUp(MultiplayerManager.Instance.Stay.Room);
        Interface.Get<SitAndGoBustedDialog>().Show(place, sharers);
    }

    private static AbstractValueData? PurseFor(TableData tournament) => tournament.useChipsToBuyIn ? PlayerData.currency.chips : PlayerData.currency.gold;

    private void MoveFee(int fee, Action<bool>? onAnswer) => PurseFor(table.tableData)?.TryModifyVisualAndServer(fee, onAnswer);
}
