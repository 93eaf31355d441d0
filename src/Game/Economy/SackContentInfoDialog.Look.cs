/*
 * Builds the scene objects of the sack content dialog and hands them to its properties: title,
 * sack picture, quantity controls and two lists. Fill must run before the dialog's Show, which
 * writes to these labels, sprites and rows without checking them for null. The clicks go straight
 * to the dialog's own methods, so no purchase state is kept here.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Economy;

internal sealed class SackContentInfoDialogLook : DialogLook<SackContentInfoDialog>
{
    private const float ListWidth = 400f;

    protected override StateManager.State Place => StateManager.State.None;

    protected override Vector2 Size => new(880f, 600f);

    protected override void Fill(SackContentInfoDialog dialog, SceneObject board)
    {
        dialog.titleLabel = Frame(board);
        CloseButton(board, dialog.ClosedByPlayerMsg);
        // The picture is only a start value, as Show sets the sprite for the sack's rarity.
        dialog.sackSprite = Parts.Sprite(board, "SackShopIcon_Common", new(-250f, 80f));
        BuildQuantity(dialog, board);
        dialog.containsElements = BuildList(board, "sackContent.always");
        dialog.probabilityElements = BuildList(board, "sackContent.perhaps");
    }

    /// <summary>
    /// The step buttons sit 96 to either side of the number at x = -250. They need no limits of
    /// their own, because the dialog's Quantity setter clamps the value and rewrites both labels.
    /// </summary>
    private static void BuildQuantity(SackContentInfoDialog dialog, SceneObject board)
    {
        Step("Less", "-", -346f, dialog.OnSubtractQuantityButtonMsg);
        Step("More", "+", -154f, dialog.OnAddQuantityButtonMsg);
        dialog.quantityLabel = Parts.Figures(board, new(-250f, -92f), new(110f, 44f), 38f);
        (var button, dialog.totalPriceLabel) = Parts.PriceButton(board, ButtonFace.Main, new(-250f, -196f), new(260f, 92f), dialog.OnBuyButtonMsg);
        button.Object.Name = "buySacks";

        void Step(string name, string sign, float x, Action clicked)
        {
            var (button, words) = Parts.Button(board, ButtonFace.Plain, "", new(x, -92f), new(68f, 68f), clicked, 44f);
            (button.Object.Name, words.Text, words.Font) = (name, sign, board.World.Resources.Font(GameAssets.FigureFont));
        }
    }

    private static SackContentList BuildList(SceneObject board, string title)
    {
        var list = Parts.At(board, title, new(170f, 0f));
        Parts.Title(list, title, new(0f, -16f), new(ListWidth, 32f), 26f);
        // Builds all rows up front, so that SackContentList.Show only has to fill, place or hide
        // them. The list's y of 0 is also replaced there.
        return list.Add<SackContentList>(made => made.rows = [.. Enumerable.Range(0, SackContentList.MostRows).Select(_ => BuildRow(list))]);
    }

    private static SackContentInfoElement BuildRow(SceneObject list)
    {
        // The picture is 6 lower than the row's pitch, which leaves a gap between neighbours: 52 -
        // 6 = 46 at full scale.
        var row = Parts.Sprite(list, "well", default, new(ListWidth, SackContentInfoElement.Height - 6f)).Object;
        return row.Add<SackContentInfoElement>(element =>
        {
            element.iconSprite = Parts.Sprite(row, "chipsCurrency", new(26f - ListWidth / 2f, 0f), new(44f), 1);
            element.textLabel = Parts.Label(row, "", new(-2f, 0f), new(ListWidth - 150f, 32f), 24f);
            (element.textLabel.Alignment, element.textLabel.Color) = (AnchorSide.Left, Parts.Cream);
            element.percentageLabel = Parts.Figures(row, new(ListWidth / 2f - 50f, 0f), new(76f, 32f), 25f);
            (element.percentageLabel.Alignment, element.percentageLabel.Color) = (AnchorSide.Right, Parts.Brass);
        });
    }
}
