using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Offers a new stack when the local player has lost all chips at a cash table. A player who doesn't decide in time leaves the table.</summary>
public sealed class CashGameBustedBuyInDialog : CashGameTableBuyInDialog
{
    private float timeLeft;
    private int shownSeconds = -1;

    public UiLabel leaveLabel { get; set; } = null!;

    /// <summary>Whether the player still has time to buy a new stack.</summary>
    public bool IsOffering => timeLeft > 0f;

    /// <summary>Offers a new stack when the player has lost all chips.</summary>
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
        // A player who can't pay for any seat is told in the main menu how to get chips.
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

    /// <summary>Does nothing, so that no notification opens or closes this dialog. <see cref="Offer"/> opens the dialog instead.</summary>
    protected override void Listen() { }

    /// <summary>Buys chips for the stack. If the payment fails, the player leaves the table.</summary>
    protected override void Bring(int chips)
    {
        var table = Game.pokerTable;
        PlayerData.currency.chips?.Rebuy(chips, isPaid =>
        {
            // The player may have left this table meanwhile.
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
        // Don't tell players that the time to buy a new stack is up if they can't afford one.
        if (!CanPaySeat)
        {
            OnLeaveTableButtonMsg();
            return;
        }

        OnCloseButtonMsg();
        Game.LeaveTableAsTimeIsUp();
    }
}
