/*
 * Builds the board of the Sit&Go buy-in dialog and hands the parts that vary by table to the
 * dialog component. Fill leaves those labels blank, and SitAndGoTableBuyInDialog.Show writes into
 * them, so Fill has to run before the first Show.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class SitAndGoTableBuyInDialogLook : DialogLook<SitAndGoTableBuyInDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogSitAndGoTableBuyIn;

    protected override Vector2 Size => new(640f, 470f);

    protected override void Fill(SitAndGoTableBuyInDialog dialog, SceneObject board)
    {
        Frame(board, "sitAndGoTable.buyinDialog.title");
        var (buyin, first, second) = (Row(board, "buyin", 118f), Row(board, "first", 66f), Row(board, "second", 14f));
        // Kept together because Show gives all three icons the same sprite name, chosen by the
        // table's currency.
        dialog.currencySprites = [buyin.Icon, first.Icon, second.Icon];
        (dialog.buyin, dialog.prizeFirst, dialog.prizeSeconds) = (buyin.Sum, first.Sum, second.Sum);
        dialog.blinds = Parts.Label(board, "", new(0f, -40f), new(540f, 34f), 24f);
        dialog.startChips = Parts.Label(board, "", new(0f, -74f), new(540f, 34f), 24f);
        // Created without words, as Show picks the text key: OK, or a return to a place already
        // kept.
        dialog.okLabel = Button(board, ButtonFace.Yes, "", new(-123f, -152f), dialog.OnOkButtonMsg, isBinding: true).Words;
        Button(board, ButtonFace.No, ModalDialogInfo.CANCEL_TEXT_KEY, new(123f, -152f), dialog.Object.Require<Dialog>().ClosedByPlayerMsg);
    }

    /// <summary>
    /// Returns just the icon and the figure; the name's text key is fixed here, so the dialog needs
    /// no reference to it.
    /// </summary>
    private static (UiSprite Icon, UiLabel Sum) Row(SceneObject board, string text, float y)
    {
        var name = Parts.Label(board, "sitAndGoTable.buyinDialog." + text, new(-110f, y), new(300f, 40f));
        name.Alignment = AnchorSide.Left;
        return (Parts.Sprite(board, "icon-chips", new(84f, y), new(40f), 11), Parts.Figures(board, new(180f, y), new(140f, 40f), 30f));
    }
}
