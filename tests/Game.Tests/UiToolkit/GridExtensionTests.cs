/*
 * Tests UiGridExtension, which adds, inserts and removes the elements of a grid inside a scroll
 * view. The constructor builds a clipped panel of 600 by 300 with a grid at x = 50, sets grid and
 * elementScale, and then hands the panel to Init. The tests look at the order and number of
 * elements, and at the collider by which the list is dragged.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class GridExtensionTests : GameRun
{
    private static readonly Template Pooled = new("Pooled", static root => root.Add<PoolObject>());

    private readonly UiGridExtension elements;

    public GridExtensionTests()
    {
        var list = new SceneObject("List", UiRoot.Create().Object);
        var panel = list.Add<UiPanel>(static panel => (panel.Clip, panel.Size) = (UiClip.Rect, new(600f, 300f)));
        list.Add<UiScrollView>();
        var grid = new SceneObject("Grid", list) { LocalPosition = new(50f, 0f, 0f) };
        elements = grid.Add<UiGridExtension>(elements =>
            (elements.grid, elements.elementScale) = (grid.Add<UiGrid>(static grid => grid.Pivot = AnchorSide.Left), 0.5f));
        Play(1);
        elements.Init(panel);
    }

    private string Names => string.Join(' ', elements.GetChildList().Select(static element => element.Name));

    [Fact]
    public void Elements_come_between_others_and_leave_for_their_pools()
    {
        elements.AddToGrid([Make("a"), Make("b"), Make("c")], addUiDragScrollView: true);
        // Three elements have the places 0 to 2, so place 3 does not exist and d is not added. The
        // grid then holds three plus "first", which makes 4.
        elements.GridInsertAt(Make("d"), 3);
        elements.GridInsertAt(Make("first"), 0);
        Assert.Equal(("first a b c", 4), (Names, elements.numberOfElements));
        Assert.All(elements.GetChildList(), static element => Assert.Equal(new Vector3(0.5f), element.LocalScale));

        var pooled = Pool.Get(Pooled).Spawn(null);
        elements.AddToGrid(pooled, addUiDragScrollView: true);
        elements.GridRemove(pooled, removeUiDragScrollView: true);
        // A second removal of the same element must change nothing: the count goes from 5 to 4 and
        // stays there.
        elements.GridRemove(pooled, removeUiDragScrollView: true);
        Assert.Equal((false, true, 4), (pooled.isSpawned, pooled.Object.Get<UiDragScroll>() is null, elements.numberOfElements));

        // Clears just the elements that carry the named component. AddToGrid gave it to a, b and
        // c, while "first" was inserted without it and stays.
        elements.GridClear<UiDragScroll>(removeUiDragScrollView: false);
        Assert.Equal(("first", 1), (Names, elements.numberOfElements));
    }

    /// <summary>
    /// Four cells of 200 make 800. With the left pivot the first element is centred on the grid's x
    /// of 50, so the area runs from -50 to 750 and its middle is 350. With the right pivot it runs
    /// the other way, from 150 to -650, with its middle at -250.
    /// </summary>
    [Theory]
    [InlineData(UiArrangement.Horizontal, AnchorSide.Left, 350f, 0f, 800f, 200f)]
    [InlineData(UiArrangement.Horizontal, AnchorSide.Right, -250f, 0f, 800f, 200f)]
    [InlineData(UiArrangement.Vertical, AnchorSide.Top, 50f, -300f, 200f, 800f)]
    public void The_list_can_be_moved_by_the_gaps_between_its_elements(
        UiArrangement arrangement, AnchorSide pivot, float x, float y, float width, float height)
    {
        (elements.grid.Arrangement, elements.grid.Pivot) = (arrangement, pivot);
        elements.AddToGrid([Make("a"), Make("b"), Make("c"), Make("d")], addUiDragScrollView: false);
        elements.GridReposition();
        var area = elements.Object.Parent!.Child("InteractiveArea")!;
        Assert.Equal((new Vector3(x, y, 0f), new Vector3(width, height, 0f)), (area.LocalPosition, area.Require<BoxCollider>().Size));
    }

    /// <summary>
    /// With a centred pivot there is no one direction in which the end lies, so the result is 0 and
    /// an error is logged.
    /// </summary>
    [Fact]
    public void A_grid_that_grows_to_both_sides_is_reported()
    {
        elements.grid.Pivot = AnchorSide.Center;
        Assert.Equal(0, elements.GetPositioningData().endPosDirection);
        Assert.Equal(["Interaction Area: Invalid Pivot Center on the selected Axis X."], TakeLines(LogLevel.Error));
    }

    private static SceneObject Make(string name) => new(name);
}
