/*
 * Stacks three card rows on one screen. `Fill` puts one suit into the first two, a row with ends
 * and a wheel, and connects arrows to them. The third has no arrows: `Deal` clears it, deals four
 * cards into it and schedules itself again, for as long as the page lives.
 */
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a row of cards with two ends, an endless one, and one that is dealt again and again.</summary>
public sealed class Rows : Exhibit
{
    private const float Pause = 1f;

    private static readonly string[] Suits = ["1", "2", "3", "4"];

    public override float BestMoment => 1.4f;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-wood", new(0f, 240f), new(900f, 220f));
        Fill(root, RowParts.Row(root.Object, new(0f, 240f), new(840f, 180f), 150f, 1), "4");
        Parts.Sprite(root.Object, "panel-wood", default, new(900f, 220f));
        Fill(root, RowParts.Wheel(root.Object, default, new(840f, 180f), 150f, 1), "2");

        Parts.Sprite(root.Object, "panel-board", new(0f, -240f), new(900f, 220f));
        var dealt = RowParts.Row(root.Object, new(0f, -240f), new(840f, 200f), 200f, 2);
        MyTween.WaitForAFrame(dealt, () => Deal(dealt));
    }

    private static void Fill(UiRoot root, ScrollViewImproved row, string suit)
    {
        // Thirteen cards, from "4-2" to "4-14" for suit "4".
        for (var rank = 2; rank <= 14; rank++) row.gridExtension.AddToGrid(Card($"{suit}-{rank}"), addUiDragScrollView: true);
        row.screenBase = row.Object.Add<ScreenBase>();
        row.onArrowClick = index => row.CurrentViewing = index;
        // The arrows take their height from the row itself, so the same code serves both rows.
        MenuParts.Arrow(root.Object, -1, new(-500f, row.Object.LocalPosition.Y), new(72f, 84f), _ => row.OnLeftArrowClick());
        MenuParts.Arrow(root.Object, 1, new(500f, row.Object.LocalPosition.Y), new(72f, 84f), _ => row.OnRightArrowClick());
        // Comes last, when the cards and the click handler are in place.
        row.Show(centerOnCurrentViewing: true, null);
    }

    /// <summary>
    /// One round of the loop: clear the row, add the cards, run two animations one after the other,
    /// wait for `Pause`, and start over. The next round starts from a timer's callback, so the
    /// calls do not pile up.
    /// </summary>
    private static void Deal(ScrollViewImproved row)
    {
        row.gridExtension.GridClear<UiSprite>(removeUiDragScrollView: false);
        foreach (var suit in Suits)
        {
            var card = Card(suit + "-14");
            row.gridExtension.AddToGrid(card, addUiDragScrollView: true);
            (card.LocalPosition, card.LocalScale) = (new(700f, 60f, 0f), new(0.3f));
        }

        row.AnimatedRepositionRecusively(1.2f, 0.7f, () => row.AnimatedRepositionAtOnce(0.5f, 1f, () => MyTween.Wait(row, Pause, () => Deal(row))));
    }

    private static SceneObject Card(string name)
    {
        var card = Parts.Sprite(World.Current.Find<UiRoot>()!.Object, name, default, new(120f, 168f));
        card.Object.Add<BoxCollider>(collider => collider.Fit(card));
        return card.Object;
    }
}
