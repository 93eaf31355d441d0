namespace Faceoff.GameCore.GameFlow;

/// <summary>What the local player has paid for a seat at a table, and can still lose there.</summary>
internal sealed class Stake(Table table, Takings takings)
{
    /// <summary>The local player has a place in this Sit&amp;Go, and the prize that goes with it.</summary>
    private bool hasPlacement;

    /// <summary>What was paid for a tournament without a place in it, as far as it was chips.</summary>
    public int Fee => hasPlacement ? 0 : table.tableData.FeeInChips;

    /// <summary>What only leaving would lose of a hand at a cash table.</summary>
    public int BetToLose => table.tableData.type == TableType.CashGame ? takings.Now.Bet : 0;

    /// <summary>Whether leaving now would lose anything.</summary>
    public bool IsAtRisk => BetToLose > 0 || (table.tableData.type == TableType.SitAndGo && !table[0].isBusted && !hasPlacement);

    /// <summary>Whether the player has the fee of a tournament.</summary>
    public static bool CanPayFee(TableData tournament) => PurseFor(tournament)?.serverCachedVal >= tournament.sitAndGoBuyin;

    /// <summary>Takes the buy-in from the player's balance.</summary>
    /// <param name="chips">What the player brings to a cash table.</param>
    /// <param name="onAnswer">Told whether it was paid; at once or later.</param>
    public void Pay(int chips, Action<bool> onAnswer)
    {
        // Whoever is back has paid for the place already.
        if (PlayerData.connectionData.isQuickJoiner) return;
        if (table.tableData.type == TableType.SitAndGo) MoveFee(-table.tableData.sitAndGoBuyin, onAnswer);
        else PlayerData.currency.chips?.BuyIn(chips, onAnswer);
        KeepPlace();
    }

    /// <summary>Counts on the room of a tournament to keep the place, should the line break or the game be killed.</summary>
    public void KeepPlace()
    {
        if (table.tableData.type == TableType.SitAndGo && !hasPlacement) KeptPlace.Keep(MultiplayerManager.Instance.Stay.Room, table.tableData);
    }

    /// <summary>
    /// The table ends before its time, and not by the local player's wish: what he or she has put into a hand that nobody has won comes back, and so
    /// does the fee of a tournament without a place in it.
    /// </summary>
    public void Return()
    {
        if (table.tableData.type == TableType.CashGame) GameController.Instance.Payout.ReturnChips();
        else if (!hasPlacement) MoveFee(table.tableData.sitAndGoBuyin, onAnswer: null);
    }

    /// <summary>The Sit&amp;Go is over for the local player, who has a place in it now. There is only one.</summary>
    /// <param name="place">1 for the winner.</param>
    /// <param name="sharers">How many have the same place.</param>
    public void ShowPlacement(int place, int sharers = 1)
    {
        if (hasPlacement) return;
        hasPlacement = true;
        // There is nothing to come back for.
        KeptPlace.GiveUp(MultiplayerManager.Instance.Stay.Room);
        Interface.Get<SitAndGoBustedDialog>().Show(place, sharers);
    }

    private static AbstractValueData? PurseFor(TableData tournament) => tournament.useChipsToBuyIn ? PlayerData.currency.chips : PlayerData.currency.gold;

    private void MoveFee(int fee, Action<bool>? onAnswer) => PurseFor(table.tableData)?.TryModifyVisualAndServer(fee, onAnswer);
}
