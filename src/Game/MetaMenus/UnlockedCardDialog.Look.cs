/*
 * Builds the board of the dialog for an unlocked card and hands its card view and description
 * label to the dialog, which refills both for each card it shows.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class UnlockedCardDialogLook : DialogLook<UnlockedCardDialog>
{
    /// <summary>
    /// The dialog's pop-in tween starts at 0.6 of this, 1.14, so changing it moves that start too.
    /// </summary>
    public const float CardScale = 1.9f;

    protected override StateManager.State Place => StateManager.State.DialogUnlockedBasicCard;

    protected override Vector2 Size => new(560f, 560f);

    protected override void Fill(UnlockedCardDialog dialog, SceneObject board)
    {
        Frame(board, "unlockedCard.title", hasPaper: false);
        var light = Parts.Sprite(board, "prize-flare", new(0f, 70f), new(500f));
        light.Alpha = 0.6f;
        dialog.actionCardView = CardTemplates.Action.Clone(board).Require<ActionCardView>();
        (dialog.actionCardView.Object.LocalPosition, dialog.actionCardView.Object.LocalScale) = (new(0f, 70f, 0f), new(CardScale));
        dialog.actionCardView.SetDepth(Depth + 1);
        // Paper behind the text, as coloured values are hard to read on wood.
        Parts.Sprite(board, "plate-stack", new(0f, -114f), new(478f, 82f), 9);
        dialog.description = Parts.Label(board, "", new(0f, -111f), new(442f, 64f), 22f);
        // With cards still queued, this handler shows the next one; it closes the dialog only when
        // the queue is empty.
        Button(board, ButtonFace.Main, "button.ok", new(0f, -204f), dialog.OnClosedButtonMsg);
    }
}
