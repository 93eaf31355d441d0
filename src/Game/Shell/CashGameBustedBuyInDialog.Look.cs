/*
 * Completes the shared buy-in board with an explanation and a leave button, whose label starts
 * empty because the dialog's OnUpdate writes the seconds left into it.
 */
namespace Faceoff.GameCore.Shell;

internal sealed class CashGameBustedBuyInDialogLook : BuyInLook<CashGameBustedBuyInDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogCashGameBustedBuyIn;

    protected override void Fill(CashGameBustedBuyInDialog dialog, SceneObject board)
    {
        base.Fill(dialog, board);
        Parts.Label(board, "localPlayerBusted.text", new(0f, 172f), new(540f, 34f), 24f);
        dialog.leaveLabel = Refusal(board, "", dialog.OnLeaveTableButtonMsg);
    }
}
