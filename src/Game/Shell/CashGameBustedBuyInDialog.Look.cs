namespace Faceoff.GameCore.Shell;

internal sealed class CashGameBustedBuyInDialogLook : BuyInLook<CashGameBustedBuyInDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogCashGameBustedBuyIn;

    protected override void Fill(CashGameBustedBuyInDialog dialog, SceneObject board)
    {
        base.Fill(dialog, board);
        dialog.leaveLabel = Refusal(board, "", dialog.OnLeaveTableButtonMsg);
    }
}
