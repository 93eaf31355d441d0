/*
 * Offers a seat when a Sit&Go table is selected, and launches that table on OK. A SelectedTable
 * notification leads to Show, which stores the table in tableData and fills the labels;
 * OnOkButtonMsg reads the same field, so Show must come first. A place already kept at the table
 * changes the wording and skips the fee check.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The dialog that sells a seat in a Sit&amp;Go, with its price and prizes.</summary>
public sealed class SitAndGoTableBuyInDialog : Component
{
    private TableData tableData = null!;
    private Dialog dialog = null!;

    public UiSprite[] currencySprites { get; set; } = [];

    public UiLabel buyin { get; set; } = null!;

    public UiLabel prizeFirst { get; set; } = null!;

    public UiLabel prizeSeconds { get; set; } = null!;

    public UiLabel blinds { get; set; } = null!;

    public UiLabel startChips { get; set; } = null!;

    public UiLabel okLabel { get; set; } = null!;

    public void Show(int tableNumber)
    {
        tableData = TableData.GetTable(tableNumber);
        foreach (var sprite in currencySprites) sprite.SpriteName = SitAndGoBustedDialog.CurrencySprite(tableData);
        buyin.Text = tableData.sitAndGoBuyin.WithCommas();
        prizeFirst.Text = tableData.sitAndGoFirstPrize.WithCommas();
        prizeSeconds.Text = tableData.sitAndGoSecondPrize.WithCommas();
        // Shows the blinds of the first entry, so the list must not be empty. The small blind is
        // an integer half: 50 gives 25, but 25 gives 12.
        var bigBlind = tableData.bigBlinds[0];
        blinds.Text = World.Localisation.Format("sitAndGoTable.buyinDialog.blinds", bigBlind / 2, bigBlind);
        var isPaid = KeptPlace.At(tableData) is not null;
        startChips.Text = isPaid
            ? World.Localisation.Get("sitAndGoTable.buyinDialog.placeKept")
            : World.Localisation.Format("sitAndGoTable.buyinDialog.startingChips", tableData.sitAndGoStartingChips);
        okLabel.Key = isPaid ? "roomServerError.tableLost.back" : ModalDialogInfo.OK_TEXT_KEY;
        dialog.Show();
    }

    public void OnOkButtonMsg()
    {
        // Looks up the kept place again instead of relying on what Show found. A player who has
        // neither a place nor the fee gets a message, and the return leaves this dialog unclosed
        // and the table unlaunched.
        if (KeptPlace.At(tableData) is null && !Stake.CanPayFee(tableData))
        {
            if (tableData.useChipsToBuyIn) GamePreferancesMenu.TellOfMissingChips();
            else ModalDialogInfo.Tell("sitAndGoTable.buyinDialog.notEnoughGold.title", "buyinDialog.notEnoughGold.text");
            return;
        }

        dialog.ClosedByPlayerMsg();
        MenuManager.LaunchTable(tableData, tableData.sitAndGoStartingChips);
    }

    protected override void OnCreate()
    {
        dialog = Object.Require<Dialog>();
        this.Hear(NotificationType.SelectedTable, OnSelectedTable);
    }

    private void OnSelectedTable(Notification note)
    {
        // The map's signs post this for cash games too, so other table types are ignored here. The
        // data must be a boxed int, or the cast throws.
        if (TableData.GetTable((int)note.data!).type == TableType.SitAndGo) Show((int)note.data!);
    }
}
