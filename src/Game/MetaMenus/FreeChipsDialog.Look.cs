/*
 * Lays out the dialog that offers free chips and hands it the labels and the button that Offer
 * changes before each showing.
 */
using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class FreeChipsDialogLook : DialogLook<FreeChipsDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogFreeChips;

    protected override Vector2 Size => new(860f, 460f);

    protected override void Fill(FreeChipsDialog dialog, SceneObject board)
    {
        dialog.titleLabel = Frame(board);
        CloseButton(board, dialog.ClosedByPlayerMsg);
        dialog.textLabel = Parts.Label(board, "", new(0f, 126f), new(700f, 84f));
        dialog.textLabel.LineSpacing = WatchAdPanelLook.LineSpacing;
        // The panel gets the dialog itself as its reminder.
        WatchAdPanelLook.Add<WatchAdPanelChipReminder>(board, new(0f, -12f)).reminder = dialog;
        // Keeps the button's whole object, because Offer switches it on or off depending on
        // whether the store is initialized.
        dialog.packsButton = Parts.Button(board, ButtonFace.Plain, "freeChips.packs", new(0f, -158f), new(300f, 64f), dialog.OnPacksButtonMsg, 30f).Button.Object;
    }
}
