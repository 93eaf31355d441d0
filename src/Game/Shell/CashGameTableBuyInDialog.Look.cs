/*
 * Adds to the shared buy-in board a cancel button, which closes the dialog through
 * OnCloseButtonMsg without buying any chips.
 */
namespace Faceoff.GameCore.Shell;

internal sealed class CashGameTableBuyInDialogLook : BuyInLook<CashGameTableBuyInDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogCashGameTableBuyIn;

    protected override void Fill(CashGameTableBuyInDialog dialog, SceneObject board)
    {
        base.Fill(dialog, board);
        Refusal(board, ModalDialogInfo.CANCEL_TEXT_KEY, dialog.OnCloseButtonMsg);
    }
}
