/*
 * Checks the cash game buy-in dialog when the balance, the table or the stack differs from what
 * its plain use assumes. Each test waits until the local player is to move and presses the buy
 * button. It then reads the big blinds booked for the next hand or the requests sent to the
 * accounts.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.Shell;

public class BuyInDialogTests : RoomTableRun
{
    [Fact]
    public void Chips_that_were_spent_meanwhile_buy_nothing()
    {
        LocalMove = null;
        OpenRoom(CashTable, humans: 1);
        PlayUntil(() => Game.IsLocalPlayerPlaying);
        PlayerData.SyncCurrenciesFromServer(1000, 0);
        Game.buyMoreInGameChipsButton.Require<UiButton>().OnClick();
        var dialog = Dialog.CurrentDialog!.Object.Require<CashGameTableBuyInDialog>();
        // The chips go down after the dialog has opened, so the purchase must fail on the present
        // balance and leave the button active for another try.
        PlayerData.currency.chips!.ForceServerValue(-990);
        dialog.OnBuyButtonMsg();
        Assert.Equal((0, true), (Game.LocalPlayer.TopUp.bigBlindsToAddNextHand, dialog.buyChipsButton.IsActive));
        PlayerData.currency.chips.ForceServerValue(990);
        dialog.OnBuyButtonMsg();
        Assert.Equal(1, Game.LocalPlayer.TopUp.bigBlindsToAddNextHand);
    }

    /// <summary>Another table's buy-in dialog can still be open when the first hand begins.</summary>
    [Fact]
    public void The_price_of_another_table_is_not_paid_at_this_one()
    {
        LocalMove = null;
        Interface.Get<CashGameTableBuyInDialog>().Show(TestTable.CashGame(bigBlind: 200));
        OpenRoom(CashTable, humans: 1);
        PlayUntil(() => Game.IsLocalPlayerPlaying);
        PlayerData.SyncCurrenciesFromServer(1_000_000, 0);
        var accounts = new RefusingAccounts();
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), accounts);
        Dialog.CurrentDialog!.Object.Require<CashGameTableBuyInDialog>().OnBuyButtonMsg();
        Assert.Empty(accounts.Requests);
    }

    [Fact]
    public void More_chips_open_with_a_sum_that_the_table_takes()
    {
        LocalMove = null;
        OpenRoom(CashTable, humans: 1);
        PlayUntil(() => Game.IsLocalPlayerPlaying);
        PlayerData.SyncCurrenciesFromServer(1_000_000, 0);
        var least = CashTable.minBuyInBigBlinds * CashTable.bigBlinds[0];
        // The stack is short by one big blind and one chip. Only whole big blinds can be added, so
        // one is too few and the dialog must offer two.
        Game.LocalPlayer.ChipStack = least - CashTable.bigBlinds[0] - 1;
        Game.buyMoreInGameChipsButton.Require<UiButton>().OnClick();
        var dialog = Dialog.CurrentDialog!.Object.Require<CashGameTableBuyInDialog>();
        Assert.Equal("", dialog.message.Text);
        dialog.OnBuyButtonMsg();
        Assert.Equal(2, Game.LocalPlayer.TopUp.bigBlindsToAddNextHand);
    }
}
