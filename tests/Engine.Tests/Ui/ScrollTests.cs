/*
 * Drives a scroll view by finger, wheel, scroll bar and keys, and checks where the top edge of its
 * content comes to rest. MakeList builds a clipped window in the middle of the root, so that its
 * visible part spans -100 to 100 on both axes. TopOf and PlaceIn measure in the local space of
 * that window, and ToRoot turns the result into root coordinates, in which the expected numbers
 * are given. The tests let time pass through the finger's calls, so a result is read after the
 * finger has moved or waited.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class ScrollTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;
    private readonly Finger finger;

    public ScrollTests() => finger = new(world);

    /// <summary>
    /// Ten rows of 50 units make content 500 high. Its top is at 100 at the start of the list, and
    /// at 400 when the last row meets the lower edge at -100, so the list has to rest between these
    /// two.
    /// </summary>
    [Fact]
    public void A_list_follows_the_finger_runs_on_and_comes_back()
    {
        var view = MakeList(rows: 10);
        view.ResetPosition();
        AssertTop(view, 100f);

        finger.MoveTo(0f, 0f).Press().MoveTo(0f, 30f).MoveTo(0f, 60f);
        AssertTop(view, 160f);
        finger.Release();
        Assert.True(TopOf(view) > 170f, "the list runs on");
        finger.Wait(200);
        Assert.Equal(Vector2.Zero, view.Momentum);
        Assert.InRange(TopOf(view), 180f, 400f);

        // Drag the list far beyond its end. After the release, it must come back.
        finger.MoveTo(0f, -80f).Press();
        for (var y = -80f; y < 380f; y += 20f) finger.MoveTo(0f, y);
        for (var y = -80f; y < 380f; y += 20f) finger.MoveTo(0f, y);
        Assert.True(TopOf(view) > 410f, "it gives way a little");
        finger.Wait(10).Release().Wait(200);
        AssertTop(view, 400f);
        // Scrolling moves the window object itself, so the clip area must shift the other way
        // within it. With the object at 400, the local lower edge has to be -500 to stay at -100
        // on the screen.
        Assert.Equal(new Vector2(-100f, -100f), Vector2.Round(ToRoot(view, view.Panel.LocalMin)));
    }

    [Fact]
    public void Scroll_bar_and_content_move_each_other()
    {
        var view = MakeList(rows: 10);
        // The content can travel 300 units, which is 500 less the 200 of the window. Half of that
        // puts the top at 100 + 150 = 250, and the bar shows the visible share, 200 / 500 = 0.4.
        view.VerticalBar!.Value = 0.5f;
        AssertTop(view, 250f);
        Assert.Equal(0.4f, view.VerticalBar.BarSize, 3);
        // From 250, the top goes to 325, which is 225 of 300 units or 0.75 on the bar.
        view.MoveContent(new(0f, 75f));
        view.UpdateScrollBars();
        Assert.Equal(0.75f, view.VerticalBar.Value, 3);
        AssertTop(view, 325f);

        // The scroll bar may still move while the list is hidden. The list must keep its position.
        view.Object.IsActive = false;
        view.VerticalBar.Value = 0f;
        view.Object.IsActive = true;
        AssertTop(view, 325f);

        world.Machine.Pointer.Turn(1f);
        finger.MoveTo(0f, 0f).Wait(100);
        AssertTop(view, 235f, within: 5f);
    }

    [Fact]
    public void A_short_list_stays_at_its_pivot()
    {
        // Two rows are only 100 units high and fit into the window, so a drag leaves no lasting
        // shift and the pivot decides. At the top they start at 100; at the bottom they stand on
        // -100 and end at 0.
        var view = MakeList(rows: 2);
        view.ResetPosition();
        AssertTop(view, 100f);
        finger.Drag(0f, 80f, 0f, 30f).Wait(100);
        AssertTop(view, 100f);
        view.ContentPivot = AnchorSide.BottomLeft;
        view.ResetPosition();
        AssertTop(view, 0f);
    }

    [Fact]
    public void A_carousel_rests_on_a_child_and_never_ends()
    {
        var view = MakeList(rows: 0);
        (view.CanMoveHorizontally, view.CanMoveVertically) = (true, false);
        var row = new SceneObject("row", view.Object);
        for (var i = 0; i < 5; i++) MakeRow(row, $"{i}", 0f);
        var wrap = row.Add<UiWrapContent>(wrap => wrap.ItemSize = 100f);
        var centered = new List<string>();
        var center = row.Add<UiCenterOnChild>(center => center.Centered = child => centered.Add(child.Name));
        finger.Wait(100);

        for (var i = 0; i < 7; i++)
        {
            // A swipe of 70 units leaves the next child 30 units from the middle and the last one
            // 70, so the next one is nearer. Child 0 is centred before the first swipe, hence
            // eight names for seven swipes.
            finger.MoveTo(40f, 0f).Press().MoveTo(0f, 0f).MoveTo(-30f, 0f).Wait(10).Release().Wait(100);
        }

        Assert.Equal("0 1 2 3 4 0 1 2", string.Join(' ', centered));
        Assert.Equal(0f, ToRoot(view, PlaceIn(view, center.CenteredObject!)).X, 0);
        // Five items of 100 units form a ring of 500, so none may be further than 250 from the
        // middle, with one unit of tolerance.
        Assert.All(wrap.Object.Children, child => Assert.InRange(ToRoot(view, PlaceIn(view, child)).X, -251f, 251f));
    }

    [Fact]
    public void Keys_go_down_a_list_beyond_its_window_and_up_again()
    {
        var view = MakeList(rows: 11);
        foreach (var row in view.Object.Children) row.Add<UiButton>();
        // The last row is hidden, as its panel is disabled.
        view.Object.Children[^1].Add<UiPanel>().Enabled = false;
        view.ResetPosition();
        finger.MoveTo(0f, 90f);
        // Twelve strikes are more than the ten visible rows need, so the surplus ones must change
        // nothing. If the hidden row counted, the list would end at 450 instead of 400.
        Strike(Key.Down, times: 12);
        Assert.Equal("9", world.Router.Hovered?.Name);
        AssertTop(view, 400f);
        Strike(Key.Up, times: 12);
        Assert.Equal("0", world.Router.Hovered?.Name);
        AssertTop(view, 100f);

        void Strike(Key key, int times)
        {
            for (var i = 0; i < times; i++)
            {
                world.Machine.Keyboard.Press(key);
                finger.Wait();
                world.Machine.Keyboard.Release(key);
                finger.Wait();
            }
        }
    }

    /// <summary>Makes a list of 200 × 200 units in the middle of the screen, with rows 50 units high.</summary>
    private UiScrollView MakeList(int rows)
    {
        var window = new SceneObject("window", root);
        window.Add<UiPanel>(panel => (panel.Clip, panel.Size, panel.Depth) = (UiClip.Rect, new(200f), 1));
        for (var i = 0; i < rows; i++) MakeRow(window, $"{i}", i * -50f);
        var track = new SceneObject("bar", root) { LocalPosition = new(300f, 0f, 0f) };
        track.Add<Block>(block => block.Size = new(20f, 200f));
        var thumb = new SceneObject("thumb", track).Add<Block>();
        var bar = track.Add<UiScrollBar>(bar => (bar.IsVertical, bar.IsInverted, bar.Thumb) = (true, true, thumb));
        var view = window.Add<UiScrollView>(view => view.VerticalBar = bar);
        finger.Wait();
        return view;
    }

    private static void MakeRow(SceneObject parent, string name, float y)
    {
        var row = new SceneObject(name, parent) { LocalPosition = new(0f, y, 0f) };
        // With the pivot at the top, y is the upper edge of the row. The block must exist before
        // the collider, which is fitted to it.
        row.Add<Block>(block => (block.Size, block.Pivot) = (new(100f, 50f), AnchorSide.Top));
        row.Add<BoxCollider>(collider => collider.Fit(row.Require<Block>()));
        row.Add<UiDragScroll>();
    }

    private static void AssertTop(UiScrollView view, float expected, float within = 1f) =>
        Assert.InRange(TopOf(view), expected - within, expected + within);

    private static float TopOf(UiScrollView view) => ToRoot(view, UiBounds.Below(view.Object).Max).Y;

    private static Vector2 ToRoot(UiScrollView view, Vector2 point) =>
        point + new Vector2(view.Object.LocalPosition.X, view.Object.LocalPosition.Y);

    private static Vector2 PlaceIn(UiScrollView view, SceneObject child)
    {
        var place = view.Object.ToLocalPoint(child.Position);
        return new(place.X, place.Y);
    }
}
