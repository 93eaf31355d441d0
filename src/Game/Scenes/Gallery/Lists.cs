/*
 * Tries out three ways to move items with the pointer, each made from its own components. The
 * items of the list and of the row carry UiDragScroll, and the chips in the boxes carry
 * UiDragDropItem and can go from one UiDropContainer to the other. MakeTouchable gives rows,
 * icons, boxes and chips the collider by which the pointer finds them.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a scrolling list, an endless row, and two lists between which items can be dragged.</summary>
public sealed class Lists : Exhibit
{
    private static readonly string[] Icons = ["icon-chips", "icon-gold", "icon-heroes", "icon-shop", "icon-log", "icon-xp", "icon-settings"];

    public override float BestMoment => 1.5f;

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-wood", new(-400f, 0f), new(420f, 560f));
        var list = Parts.List(root.Object, new(-412f, 0f), new(320f, 480f), depth: 1);
        for (var i = 0; i < 14; i++) AddRow(list.Object, i);
        // Comes after the loop, so that the position is set for the complete list.
        list.ResetPosition();

        Parts.Sprite(root.Object, "panel-wood", new(220f, 170f), new(720f, 220f));
        var window = new SceneObject("Row", root.Object) { LocalPosition = new(220f, 170f, 0f) };
        window.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (new(620f, 140f), UiClip.Rect, 2));
        window.Add<UiScrollView>(view => (view.CanMoveHorizontally, view.CanMoveVertically) = (true, false));
        // Wrapping and centring work on the children of this object, so the icons get a parent of
        // their own inside the clipped window.
        var row = new SceneObject("Icons", window);
        foreach (var icon in Icons) MakeTouchable(Parts.Sprite(row, icon, Vector2.Zero)).Object.Add<UiDragScroll>();
        // All icons start at the same point and are spread out here. Seven at 130 units take 910,
        // more than the window's width of 620, so there is always one ready to come in at the
        // side.
        row.Add<UiWrapContent>(wrap => wrap.ItemSize = 130f);
        // Runs when another icon is centred: it keeps its normal light and the others are
        // darkened.
        row.Add<UiCenterOnChild>(center => center.Centered = chosen =>
        {
            foreach (var child in row.Children) child.Require<UiSprite>().Light = child == chosen ? 0f : -0.5f;
        });

        AddBox(root.Object, 40f, ["chip-cream", "chip-oxblood", "chip-felt"]);
        AddBox(root.Object, 400f, ["chip-dusk"]);
    }

    private static void AddRow(SceneObject list, int number)
    {
        // Rows 64 high at steps of 70 leave gaps of 6. Fourteen of them take 974, about twice the
        // height of the list, so there is something to scroll.
        var plate = MakeTouchable(Parts.Sprite(list, "seat-plate-stack", new(0f, -70f * number), new(310f, 64f))).Object;
        plate.Add<UiDragScroll>();
        Parts.Label(plate, $"Hand {number + 1}", Vector2.Zero, new(280f, 40f));
    }

    private static void AddBox(SceneObject root, float x, string[] chips)
    {
        var box = MakeTouchable(Parts.Sprite(root, "panel-board", new(x, -140f), new(340f, 280f))).Object;
        // With cells 95 wide, an origin at -95 puts the three columns at -95, 0 and 95, centred in
        // the box.
        var grid = new SceneObject("Grid", box) { LocalPosition = new(-95f, 65f, 0f) };
        grid.Add<UiGrid>(grid => (grid.CellWidth, grid.CellHeight, grid.MaxPerLine, grid.IsSmooth) = (95f, 95f, 3, true));
        // A dropped chip becomes a child of the grid and not of the box, so that the grid can
        // arrange it.
        box.Add<UiDropContainer>(container => container.ReparentTarget = grid);
        foreach (var chip in chips) MakeTouchable(Parts.Sprite(grid, chip, Vector2.Zero, new(84f), depth: 1)).Object.Add<UiDragDropItem>();
    }

    private static UiSprite MakeTouchable(UiSprite sprite)
    {
        sprite.Object.Add<BoxCollider>(collider => collider.Fit(sprite));
        return sprite;
    }
}
