using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Dialogs;

/// <summary>What all dialogs have in common: the room behind goes dark, and a board drops in from above.</summary>
public static class DialogParts
{
    private const float DropSeconds = 0.35f;
    private const float RiseSeconds = 0.2f;

    /// <summary>Makes an object a screen that starts hidden. The dialog itself is still to be added, and what it shows, to the board.</summary>
    /// <param name="root">The dialog's object.</param>
    /// <param name="depth">Its place among the panels; message boxes lie at 2000.</param>
    /// <returns>The board.</returns>
    public static SceneObject Open(SceneObject root, int depth)
    {
        root.SetLayerOfAll(Layer.UI);
        root.Add<UiPanel>(panel => panel.Depth = depth);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        Make.Cover(root, "Dark", Palette.Dusk).Object.Add<UIElementTransition>(static dark =>
        {
            (dark.isMovementEnabled, dark.fadeInAndOut) = (false, true);
            (dark.transitionInTime, dark.transitionOutTime) = (DropSeconds, RiseSeconds);
            dark.disableColliderDuringTransition = false;
        });
        var board = Make.Group(root, "Board");
        board.Add<UIElementTransition>(static drop =>
        {
            drop.hiddenPosition = new Vector3(0f, UiRoot.ScreenHeight, 0f);
            (drop.transitionInTime, drop.transitionOutTime) = (DropSeconds, RiseSeconds);
        });
        return board;
    }
}
