using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Offers the local player, who has lost all chips at a cash game, a new stack. Who doesn't decide in time leaves the table.</summary>
public sealed class CashGameBustedBuyInDialog : CashGameTableBuyInDialog
{
    private float timeLeft;
    private int shownSeconds = -1;

    public UiLabel leaveLabel { get; set; } = null!;

    /// <summary>Whether the player still has time to decide.</summary>
    public bool IsOffering => timeLeft > 0f;

    /// <summary>Opens the dialog for a seat without chips.</summary>
    public void Offer()
    {
        Object.IsActive = true;
        Show(Game.Table.tableData);
        timeLeft = GameConstants.TIME_OUT_TO_WAITING_FOR_PLAYERS_THAT_BUSTED;
    }

    protected override string TitleKey => "localPlayerBusted.title";

    public void OnLeaveTableButtonMsg()
    {
        OnCloseButtonMsg();
        // Who has nothing left for any seat is told at the bar how to come by some chips.
        if (AdProviderEngine.IsBroke) MenuManager.WhenInMainMenu(GamePreferancesMenu.TellOfMissingChips);
        Game.LeaveTable();
    }

    public override void OnBuyButtonMsg()
    {
        base.OnBuyButtonMsg();
        if (dialog.ClosedByPlayer) timeLeft = 0f;
    }

    public override void OnCloseButtonMsg()
    {
        timeLeft = 0f;
        base.OnCloseButtonMsg();
    }

    /// <summary>It opens only when it is offered, and the player's time ends it.</summary>
    protected override void Listen() { }

    /// <summary>The chips are in the stack once they are paid for. Who can't pay leaves.</summary>
    protected override void Bring(int chips)
    {
        var table = Game.pokerTable;
        PlayerData.currency.chips?.Rebuy(chips, isPaid =>
        {
            // A late answer is none of the next table's business.
            if (Game.pokerTable != table) return;
            if (!isPaid)
            {
                Game.LeaveTable();
                return;
            }

            Game.LocalPlayer.ChipStack += chips;
            Game.Takings.OnBought(chips);
            Game.localPlayerInitialStack = chips;
            MultiplayerManager.Instance.BustedPlayerBoughtMoreChips(chips);
            AchievementsAndMissionsManager.Instance.Rebuy();
        });
    }

    protected override void OnUpdate()
    {
        if (timeLeft <= 0f) return;
        timeLeft = MathF.Max(0f, timeLeft - Clock.UnscaledDelta);
        var seconds = (int)timeLeft;
        if (seconds != shownSeconds) leaveLabel.Text = World.Localisation.Format("localPlayerBusted.button.leaveTimed", shownSeconds = seconds);
        if (timeLeft > 0f) return;
        // Who can't pay had nothing to decide, and hasn't slept either.
        if (!CanPaySeat)
        {
            OnLeaveTableButtonMsg();
            return;
        }

        OnCloseButtonMsg();
        Game.LeaveTableAsTimeIsUp();
    }
}
