/*
 * Lays out the dialog of hand ranks as three parallel arrays of labels, for numbers, cards and
 * descriptions. They start empty: HandRanksDialog fills them by rank index each time it opens, and
 * marks the player's present hand there.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Shell;

internal sealed class HandRanksDialogLook : DialogLook<HandRanksDialog>
{
    /// <summary>
    /// Two halves of five rows give ten labels in each column. The dialog's List writes to indexes
    /// 0 to 9, so fewer would make it throw.
    /// </summary>
    private const int Rows = 5;
    private const float RowHeight = 114f;
    private const float PageWidth = 474f;

    protected override StateManager.State Place => StateManager.State.DialogHandRanks;

    protected override Vector2 Size => new(992f, 664f);

    protected override void Fill(HandRanksDialog dialog, SceneObject board)
    {
        Frame(board, "handRanks.title", hasPaper: false);
        dialog.numbers = Column(board, -449f, 40f, GameAssets.TitleFont, 36f);
        dialog.cards = Column(board, -327f, 196f, GameAssets.CardFont, 56f);
        dialog.texts = Column(board, -119f, 208f, GameAssets.BodyFont, 25f);
        foreach (var label in dialog.cards) label.Color = Color32.White;
        foreach (var label in dialog.texts) label.Alignment = AnchorSide.Left;
        CloseButton(board, dialog.Close).KeyRole = KeyRole.GoOn;
    }

    /// <summary>Creates a label for each hand rank: the best five on the left half of the dialog, the others on the right.</summary>
    private static UiLabel[] Column(SceneObject board, float x, float width, string font, float fontSize) => [.. Enumerable.Range(0, 2 * Rows).Select(rank =>
    {
        // Integer division picks the half and the remainder picks the row: rank 7 gives 7 / 5 = 1,
        // so x + 474, and 7 % 5 = 2, so y = 212 - 228 = -16.
        var place = new Vector2(x + rank / Rows * PageWidth, 212f - rank % Rows * RowHeight);
        var label = Parts.Label(board, "", place, new(width, 108f), fontSize);
        (label.Font, label.Color, label.Fit) = (board.World.Resources.Font(font), Parts.Cream, TextFit.Shrink);
        return label;
    })];
}
