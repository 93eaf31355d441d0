/*
 * Lays out the result of a hand: a title, five community cards and five player rows, which
 * FaceoffDialog.SetUp fills or hides. The rows and cards come from FaceoffHandRankViewItemLook.
 */
using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.Shell;

internal sealed class FaceoffDialogLook : DialogLook<FaceoffDialog>
{
    private const float RowHeight = 84f;

    /// <summary>
    /// ReShow sets the state DialogFaceoff itself, and Hide returns to the previous one.
    /// </summary>
    protected override StateManager.State Place => StateManager.State.None;

    protected override Vector2 Size => new(992f, 640f);

    /// <summary>Below all other dialogs, as this one only shows the last hand and asks nothing.</summary>
    protected override int Depth => FaceoffHandRankViewItemLook.Depth - 1;

    protected override void Fill(FaceoffDialog dialog, SceneObject board)
    {
        dialog.screen = dialog.Object.Require<ScreenBase>();
        dialog.titleLabel = Frame(board, "faceoffDialog.title");
        dialog.communityCards = FaceoffHandRankViewItemLook.Cards(board, 5, new(-146f, 212f), 73f, 64f);
        // The rows run down from 120 to -216 in steps of 84.
        dialog.items = [.. Enumerable.Range(0, 5).Select(row => new FaceoffHandRankViewItemLook().Build(board, new(0f, 120f - row * RowHeight)))];
        CloseButton(board, dialog.Hide).KeyRole = KeyRole.GoOn;
    }
}
