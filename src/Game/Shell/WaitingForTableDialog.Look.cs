/*
 * Lays out the dialog for the WaitingToConnectToTable state as a frame with a title and one text,
 * and keeps no reference to them because WaitingForTableDialog declares no members.
 */
using System.Numerics;

namespace Faceoff.GameCore.Shell;

internal sealed class WaitingForTableDialogLook : DialogLook<WaitingForTableDialog>
{
    protected override StateManager.State Place => StateManager.State.WaitingToConnectToTable;

    protected override Vector2 Size => new(620f, 260f);

    protected override int Depth => 1900;

    protected override void Fill(WaitingForTableDialog dialog, SceneObject board)
    {
        Frame(board, "multiplayer.waiting.title");
        Parts.Label(board, "multiplayer.waiting.text", new(0f, -16f), new(516f, 150f)).LineSpacing = 12f;
    }
}
