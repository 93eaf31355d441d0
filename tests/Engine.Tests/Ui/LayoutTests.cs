/*
 * Checks where grids, tables, anchors and stretched widgets put things, in interface units. Each
 * test builds a small tree under a root. Some step the world once so that the layout runs, while
 * others read the result without a step, because there it must be right at once.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class LayoutTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    /// <summary>
    /// With the pivot at the top and two cells of 10 by 20 per line, the first line is centred at
    /// -5 and 5. The third cell starts the next line at -5, -20 and is not centred by itself.
    /// </summary>
    [Theory]
    [InlineData(UiArrangement.Horizontal, AnchorSide.TopLeft, 0, "0,0 10,0 20,0")]
    [InlineData(UiArrangement.Horizontal, AnchorSide.Right, 0, "0,0 -10,0 -20,0")]
    [InlineData(UiArrangement.Horizontal, AnchorSide.Top, 2, "-5,0 5,0 -5,-20")]
    [InlineData(UiArrangement.Vertical, AnchorSide.TopLeft, 0, "0,0 0,-20 0,-40")]
    [InlineData(UiArrangement.Vertical, AnchorSide.BottomRight, 2, "0,0 0,20 -10,0")]
    public void A_grid_grows_away_from_its_pivot(UiArrangement arrangement, AnchorSide pivot, int perLine, string expected)
    {
        var grid = new SceneObject("grid", root).Add<UiGrid>(grid =>
        {
            (grid.Arrangement, grid.Pivot, grid.MaxPerLine) = (arrangement, pivot, perLine);
            (grid.CellWidth, grid.CellHeight) = (10f, 20f);
        });
        for (var i = 0; i < 3; i++) _ = new SceneObject($"{i}", grid.Object);
        // An inactive child takes up no cell, so only three places are expected.
        new SceneObject("hidden", grid.Object).IsActive = false;
        world.Step(0.02);
        // Adding 0f turns a negative zero into zero, which would otherwise be written with a minus
        // sign.
        Assert.Equal(expected, string.Join(' ', grid.GetChildList().Select(child => FormattableString.Invariant($"{child.LocalPosition.X + 0f:0},{child.LocalPosition.Y + 0f:0}"))));
    }

    [Fact]
    public void The_room_that_a_widget_takes_up_is_known_at_once()
    {
        var holder = new SceneObject("holder", root) { LocalPosition = new(384f, 0f, 0f), LocalAngles = new(0f, 0f, 90f) };
        var room = new SceneObject("picture", holder).Add<Block>(block => (block.Size, block.Pivot) = (new(384f, 192f), AnchorSide.Left)).WorldBounds;
        // Before the turn the widget spans 0 to 384 across and -96 to 96 upwards. Turned by 90
        // degrees and moved by 384, it spans 288 to 480 and 0 to 384. Divided by 384 units per
        // world unit, that is 0.75 to 1.25 and 0 to 1.
        Assert.Equal((new Vector2(75f, 0f), new Vector2(125f, 100f)), (Vector2.Round(room.Min * 100f), Vector2.Round(room.Max * 100f)));
    }

    [Fact]
    public void Equal_children_keep_their_order_when_sorted()
    {
        var grid = new SceneObject("grid", root).Add<UiGrid>(grid => grid.Sorting = UiSorting.Custom);
        foreach (var name in new[] { "b1", "a1", "b2", "a2" }) _ = new SceneObject(name, grid.Object);
        // Only the first letters are compared, so a1 and a2 are equal and must stay in the order
        // in which they were made.
        grid.CustomSort = (a, b) => a.Name[0].CompareTo(b.Name[0]);
        Assert.Equal("a1 a2 b1 b2", string.Join(' ', grid.GetChildList().Select(child => child.Name)));
    }

    [Fact]
    public void A_grid_can_be_kept_in_its_window()
    {
        var window = new SceneObject("window", root).Add<UiPanel>(panel => (panel.Clip, panel.Size) = (UiClip.Rect, new(300f)));
        var grid = new SceneObject("grid", window.Object) { LocalPosition = new(400f, 0f, 0f) }.Add<UiGrid>(grid => grid.StaysWithinPanel = true);
        new SceneObject("cell", grid.Object).Add<Block>();
        world.Step(0.02);
        // The window ends at 150 on the right. The grid is brought back from 400 to 100, which
        // leaves 50 for the right half of the cell.
        Assert.Equal(new Vector3(100f, 0f, 0f), Round(grid.Object.LocalPosition));
    }

    [Fact]
    public void A_table_gives_each_row_and_column_the_room_it_needs()
    {
        var table = new SceneObject("table", root).Add<UiTable>(table => (table.Columns, table.Padding) = (2, new(10f, 5f)));
        foreach (var size in new Vector2[] { new(100f, 20f), new(30f, 40f), new(50f, 10f) })
        {
            new SceneObject("cell", table.Object).Add<Block>(block => (block.Size, block.Pivot) = (size, AnchorSide.TopLeft));
        }

        world.Step(0.02);
        // The first column is as wide as its widest cell, 100, and the padding of 10 puts the
        // second at 110. The first row is as high as 40, and with 5 more the next starts at -45.
        Assert.Equal([new(0f, 0f, 0f), new(110f, 0f, 0f), new(0f, -45f, 0f)], table.Object.Children.Select(child => Round(child.LocalPosition)));
    }

    [Fact]
    public void Anchors_and_edges_find_the_screen()
    {
        world.Machine.Screen.Resize(1600, 800);
        var wide = UiRoot.Create();
        var corner = new SceneObject("corner", wide.Object).Add<UiAnchor>(anchor => anchor.Side = AnchorSide.BottomRight);
        // The screen is 768 units high whatever its size in pixels. At 1600 by 800 it is 1536
        // wide, so the corner lies at 768, -384.
        Assert.Equal(new Vector3(768f, -384f, 0f), Round(corner.Object.LocalPosition));
        world.Machine.Screen.SafeArea = new(0f, 0f, 1500f, 800f);
        corner.StaysInSafeArea = true;
        corner.UpdateNow();
        // The safe area ends 100 pixels before the right edge. At 0.96 units per pixel that is 96,
        // and 768 - 96 = 672.
        Assert.Equal(new Vector3(672f, -384f, 0f), Round(corner.Object.LocalPosition));

        var frame = new SceneObject("frame", wide.Object) { LocalPosition = new(50f, 0f, 0f) };
        frame.Add<Block>(block => block.Size = new(200f, 100f));
        var filling = new SceneObject("filling", frame).Add<Block>(block => (block.Edges, block.Pivot) = (UiEdges.Inside(10f), AnchorSide.BottomLeft));
        Assert.Equal((new Vector2(180f, 80f), new Vector3(-90f, -40f, 0f)), (filling.Size, filling.Object.LocalPosition));
        filling.Edges = UiEdges.Inside(target: wide);
        filling.UpdateAnchors();
        // The target is now the whole screen, not the parent, whose shift of 50 doesn't change the
        // size.
        Assert.Equal(new Vector2(1536f, 768f), Vector2.Round(filling.Size));
    }

    private static Vector3 Round(Vector3 value) => Vector3.Round(value * 10f) / 10f;
}
