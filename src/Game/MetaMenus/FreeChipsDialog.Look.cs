using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class FreeChipsDialogLook : DialogLook<FreeChipsDialog>
{
    protected override StateManager.State Place => StateManager.State.DialogFreeChips;

    protected override Vector2 Size => new(860f, 400f);

    protected override void Fill(FreeChipsDialog dialog, SceneObject board)
    {
        Frame(board, "freeChips.broke.title");
        CloseButton(board, dialog.ClosedByPlayerMsg);
        Parts.Label(board, "freeChips.broke.text", new(0f, 96f), new(700f, 84f)).LineSpacing = WatchAdPanelLook.LineSpacing;
        WatchAdPanelLook.Add<WatchAdPanelChipReminder>(board, new(0f, -56f)).reminder = dialog;
    }
}
