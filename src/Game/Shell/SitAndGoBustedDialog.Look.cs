using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class SitAndGoBustedDialogLook : DialogLook<SitAndGoBustedDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogSitAndGoBusted;

    protected override Vector2 Size => new(640f, 420f);

    protected override void Fill(SitAndGoBustedDialog dialog, SceneObject board)
    {
        dialog.titleLabel = Frame(board);
        dialog.positionLabel = Parts.Title(board, "", new(0f, 86f), new(540f, 60f), 46f);
        dialog.toughLuckObject = Parts.Label(board, "sitAndGoBusted.toughLuck", new(0f, 34f), new(540f, 40f)).Object;
        dialog.currencySprite = Parts.Sprite(board, "icon-chips", new(-72f, -24f), new(60f), 11);
        // Whoever has won something finds the cup standing on the title.
        Parts.Sprite(dialog.currencySprite.Object, "menu/cup", new(72f, 330f), new(220f, 153f));
        dialog.prizeLabel = Parts.Figures(board, new(82f, -24f), new(220f, 60f), 46f);
        dialog.prizeLabel.Alignment = AnchorSide.Left;
        dialog.winnerButton = Button(board, ButtonFace.No, "leaveTable.buttonLeave", new(0f, -120f), dialog.OnLeaveButtonMsg).Button.Object;
        dialog.loserButtons = Parts.At(board, "");
        Button(dialog.loserButtons, ButtonFace.Yes, "sitAndGoBusted.button.watch", new(-123f, -120f), dialog.OnWatchButtonMsg);
        Button(dialog.loserButtons, ButtonFace.No, "leaveTable.buttonLeave", new(123f, -120f), dialog.OnLeaveButtonMsg);
    }
}
