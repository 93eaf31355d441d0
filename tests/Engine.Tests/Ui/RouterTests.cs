/*
 * Checks which object hears the pointer and the keys, and in what order. Make places objects with
 * a block, a collider and a listener, and all these listeners write to one list. Finger and Strike
 * play input and let the world step, and then AssertHeard compares the whole list while
 * AssertClicks looks at clicks only. Both clear the list, so each check covers just what has
 * happened since the last one. Other tests ask the router itself for the hovered, pressed or
 * key-focused object.
 */
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class RouterTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;
    private readonly Finger finger;
    private readonly List<string> heard = [];

    public RouterTests() => finger = new(world);

    [Fact]
    public void A_drag_ends_before_its_release_and_no_click_follows()
    {
        Make<DragListener>("card", 0f);
        Make<Listener>("slot", 200f);
        finger.Drag(0f, 0f, 205f, 0f);
        // The slot hears that the pointer is over it only after the drop, because the pressed card
        // keeps the pointer until then.
        AssertHeard("card.over card.press card.off card.start card.drag 205 card.end card.release card.drop on slot slot.over");
        // A way of 3 is too short for a drag, so this still ends in a click.
        finger.MoveTo(0f, 0f).Press().MoveTo(3f, 0f).Release();
        AssertHeard("slot.off card.over card.press card.release card.click");
    }

    [Fact]
    public void The_pressed_object_keeps_the_pointer_though_its_collider_goes_off()
    {
        var card = Make<DragListener>("card", 0f);
        finger.MoveTo(0f, 0f).Press();
        // Without its collider the card can't be found under the pointer, yet it still gets the
        // release and the click.
        card.Object.Require<BoxCollider>().Enabled = false;
        finger.MoveTo(4f, 0f).Release();
        AssertHeard("card.over card.press card.off card.release card.click");

        card.Object.Require<BoxCollider>().Enabled = true;
        finger.Press();
        card.Object.IsActive = false;
        finger.Release();
        // An object that is switched off while pressed hears neither a release nor a click, and
        // the router lets go of it.
        AssertHeard("card.over card.press");
        Assert.Null(world.Router.Pressed);
    }

    [Fact]
    public void A_press_and_its_release_within_one_frame_click()
    {
        Make<Listener>("button", 0f);
        finger.MoveTo(0f, 0f);
        // The press goes straight to the machine without a step, so the router finds press and
        // release in the same frame.
        world.Machine.Pointer.Press();
        finger.Release();
        AssertHeard("button.over button.press button.release button.click");
    }

    [Fact]
    public void A_double_click_presses_nothing_that_has_just_come_to_its_place()
    {
        var first = Make<Listener>("first", 0f, depth: 1);
        Make<Listener>("second", 0f);
        // The second click lies slightly beside the first, as with a real hand, and still counts.
        AssertClicks("first first", static finger => finger.Click(0f, 0f).Click(2f, 1f));
        first.Object.IsActive = false;
        // Clicks on "second" are ignored until half a second after the last click on "first". Ignored clicks don't extend this time.
        AssertClicks("", static finger => finger.Wait(12).Click(0f, 0f).Wait(10).Click(0f, 0f));
        AssertClicks("second", static finger => finger.Wait(6).Click(0f, 0f));
    }

    [Fact]
    public void What_is_uncovered_can_be_pressed_at_once_if_nothing_was_clicked_there()
    {
        var card = Make<DragListener>("card", 200f, depth: 1);
        Make<Listener>("next card", 200f);
        // A drag ends without a click, so it must not block the place where the card lay.
        AssertClicks("", static finger => finger.Drag(200f, 0f, 300f, 0f));
        card.Object.IsActive = false;
        AssertClicks("next card", static finger => finger.Click(200f, 0f));

        // The cover stops the pointer but has no listener. A click on it counts as no click on
        // anything, and the button beneath can be pressed as soon as the cover is gone.
        var cover = new SceneObject("cover", root).Add<BoxCollider>(static collider => collider.Size = new(100f, 100f, 0f)).Object;
        cover.Add<Block>(static block => block.Depth = 9);
        Make<Listener>("button", 0f);
        AssertClicks("", static finger => finger.Click(0f, 0f));
        cover.IsActive = false;
        AssertClicks("button", static finger => finger.Click(0f, 0f));
    }

    /// <summary>A closing menu still covers the objects behind it, and a drag that has begun goes on.</summary>
    [Fact]
    public void What_is_on_its_way_out_is_neither_pressed_nor_clicked()
    {
        Make<Listener>("behind", 0f);
        var menu = new SceneObject("menu", root).Add<Menu>();
        Make<Listener>("button", 0f, depth: 1).Object.SetParent(menu.Object);
        Make<DragListener>("card", 200f).Object.SetParent(menu.Object);
        finger.MoveTo(0f, 0f).Press();
        menu.IsLeaving = true;
        finger.Release().Click(0f, 0f);
        // The press came before the menu began to leave, so its release is still heard, but no
        // click follows. The second click reaches neither the button nor the object behind it.
        AssertHeard("button.over button.press button.release");

        menu.IsLeaving = false;
        finger.MoveTo(200f, 0f).Press().MoveTo(250f, 0f);
        menu.IsLeaving = true;
        finger.MoveTo(300f, 0f).Release();
        // The drag began before the menu left and is carried through to its drop.
        Assert.Equal("card.drop on nothing", heard[^1]);
        heard.Clear();

        // Escape doesn't press the close button of a menu that is already closing.
        menu.Object.Add<UiPanel>();
        Make<Listener>("cross", -200f).Object.Add<UiButton>(static button => button.KeyRole = KeyRole.Close).Object.SetParent(menu.Object);
        Strike(Key.Escape);
        AssertHeard("");
        menu.IsLeaving = false;
        Strike(Key.Escape);
        // The key gives the button a click only, without a press or a release.
        AssertHeard("cross.click");
    }

    [Fact]
    public void What_covers_in_the_picture_covers_for_the_pointer()
    {
        var low = Make<Listener>("low", 0f, depth: 5);
        var high = Make<Listener>("high", 0f, depth: 1);
        // Both lie in the panel of the root, so the depth of their blocks decides, 5 against 1.
        Assert.Equal("low", UnderPointer());
        high.Object.Add<UiPanel>(panel => panel.Depth = 3);
        // A panel of its own with depth 3 lifts the object above the other, whatever the depths of
        // the blocks.
        Assert.Equal("high", UnderPointer());
        low.Object.Add<UiPanel>(panel => panel.SortingOrder = 1);
        // The sorting order counts before the depth of the panels.
        Assert.Equal("low", UnderPointer());

        // Objects of the game lie under the interface, and their camera can be told to ignore the pointer.
        low.Object.Layer = high.Object.Layer = Layer.Game;
        // Moved to the game layer together, the two keep their order.
        Assert.Equal("low", UnderPointer());
        high.Object.Layer = Layer.UI;
        Assert.Equal("high", UnderPointer());
        high.Object.IsActive = false;
        world.Stage.MainCamera.TakesInput = false;
        // Only the object in the game layer is left, and its camera no longer takes input.
        Assert.Null(UnderPointer());
    }

    /// <summary>Cards have no common panel. The depth of each card's own panel decides which card is on top.</summary>
    [Fact]
    public void Of_two_cards_the_upper_one_is_hit_whatever_the_other_hides()
    {
        Lay("upper", depth: 2);
        // The disabled block has the greatest depth of all, but nobody sees it, so it must not
        // lift its card.
        Lay("lower", depth: 1).Add<Block>(static hidden => (hidden.Depth, hidden.Enabled) = (9, false));
        Assert.Equal("upper", UnderPointer());

        static SceneObject Lay(string name, int depth)
        {
            // These cards don't hang under the root, so they need its scale themselves to be
            // measured in interface units.
            var card = new SceneObject(name) { LocalScale = new(UiRoot.Scale) };
            card.Add<BoxCollider>(static collider => collider.Size = new(100f, 100f, 0f));
            new SceneObject("face", card).Add<UiPanel>(panel => panel.Depth = depth).Object.Add<Block>();
            return card;
        }
    }

    [Fact]
    public void What_a_panel_cuts_off_cannot_be_hit()
    {
        var window = new SceneObject("window", root).Add<UiPanel>(panel => (panel.Clip, panel.Size) = (UiClip.Rect, new(100f, 60f)));
        Make<Listener>("row", 0f).Object.SetParent(window.Object);
        // The window reaches 30 up and down, the collider of the row 50. So 25 lies in both, while
        // 35 is on the collider but cut off.
        Assert.Equal("row", UnderPointer(0f, 25f));
        Assert.Null(UnderPointer(0f, 35f));
    }

    /// <summary>A player without a mouse can select objects, press them and drag them with the keys.</summary>
    [Fact]
    public void Keys_do_what_the_pointer_does()
    {
        Make<Listener>("left", -200f);
        Make<Listener>("covered", 0f);
        Make<DragListener>("right", 200f);
        new SceneObject("cover", root).Add<BoxCollider>(static collider => collider.Size = new(100f, 100f, 0f)).Object.Add<Block>(static block => block.Depth = 9);
        // The pointer rests on an empty place, so that whatever is marked next is marked by the
        // keys.
        finger.MoveTo(-300f, 200f);
        Strike(Key.Up);
        AssertHeard("left.over");
        Strike(Key.Right);
        // The arrow passes over the object in the middle, because the cover with depth 9 lies on
        // it.
        AssertHeard("left.off right.over");
        // Nothing lies further right, so the mark stays and no event is heard.
        Strike(Key.Right);
        Strike(Key.Enter);
        AssertHeard("right.press right.release right.click");

        // While Space is held the object stays pressed, and an arrow key drags it instead of
        // moving the mark.
        world.Machine.Keyboard.Press(Key.Space);
        finger.Wait(2);
        world.Machine.Keyboard.Press(Key.Left);
        finger.Wait(30);
        Assert.InRange(world.Router.DragWay.X, -500f, -50f);
        world.Machine.Keyboard.Release(Key.Left);
        world.Machine.Keyboard.Release(Key.Space);
        finger.Wait(2);
        // The first 13 characters are "right.drop on". What it is dropped on is left open, since
        // the exact way isn't fixed.
        Assert.Equal("right.drop on", heard[^1][..13]);
        Assert.Null(world.Router.Pressed);
    }

    /// <summary>A second Enter must not press an object that has just appeared in the place of the first one.</summary>
    [Fact]
    public void Keys_show_what_they_press_before_they_do()
    {
        var first = Make<Listener>("first", 0f);
        Strike(Key.Up);
        Strike(Key.Enter);
        first.Object.IsActive = false;
        Make<Listener>("second", 0f);
        finger.Wait();
        // What was heard while the objects changed places is dropped, so that the next check shows
        // the effect of Enter alone.
        heard.Clear();
        Strike(Key.Enter);
        AssertHeard("");
        Assert.Equal("second", world.Router.KeyFocus?.Name);
        Strike(Key.Enter);
        AssertHeard("second.press second.release second.click");
    }

    /// <summary>After a change of the screen, the first arrow key only marks an object. The next one goes on from this object, not from the pointer.</summary>
    [Fact]
    public void Arrows_go_on_from_what_is_shown()
    {
        var button = Make<Listener>("button", -60f);
        Strike(Key.Up);
        Strike(Key.Enter);
        button.Object.IsActive = false;
        // The poster reaches 80 to each side and so covers -60, where the button was marked
        // before.
        Make<Listener>("poster", 0f).Object.Get<BoxCollider>()!.Size = new(160f, 160f, 0f);
        Make<Listener>("beside", 0f).Object.LocalPosition = new(-140f, 60f, 0f);
        Make<Listener>("above", 0f).Object.LocalPosition = new(0f, 220f, 0f);
        finger.Wait();
        Strike(Key.Up);
        Assert.Equal("poster", world.Router.KeyFocus?.Name);
        Strike(Key.Up);
        // Seen from the middle of the poster, this object lies straight above, while the other is
        // nearer in height but 140 to the left.
        Assert.Equal("above", world.Router.KeyFocus?.Name);
    }

    [Fact]
    public void From_the_end_of_a_row_an_arrow_leads_to_what_lies_above_it_however_far_aside()
    {
        foreach (var place in (float[])[-400f, 0f, 400f]) Make<Listener>($"face {place}", place);
        Make<Listener>("button", 400f).Object.LocalPosition = new(400f, 150f, 0f);
        Make<Listener>("merely lower", 400f).Object.LocalPosition = new(400f, -90f, 0f);
        finger.MoveTo(-400f, 0f);
        Strike(Key.Down);
        // The lower object reaches up to -40 and the faces down to -50. They overlap in height, so
        // it doesn't count as lying below the row.
        Assert.Null(world.Router.KeyFocus);
        Strike(Key.Up);
        // The button is 800 to the right of the pointer, but nothing else lies above the row.
        Assert.Equal("button", world.Router.KeyFocus?.Name);
        Strike(Key.Down);
        Assert.Equal("face 400", world.Router.KeyFocus?.Name);
        Strike(Key.Right);
        Assert.Equal("face 400", world.Router.KeyFocus?.Name);
    }

    /// <summary>
    /// Presses a key, lets the world run, and only then releases it, so that the two come in
    /// different frames. The longer wait lets the effects arrive before a test checks them.
    /// </summary>
    private void Strike(Key key)
    {
        world.Machine.Keyboard.Press(key);
        finger.Wait();
        world.Machine.Keyboard.Release(key);
        finger.Wait(3);
    }

    private string? UnderPointer(float x = 0f, float y = 0f)
    {
        finger.MoveTo(x, y);
        return world.Router.Hovered?.Name;
    }

    /// <summary>
    /// The block gives the object its depth in the picture, and the collider a square of 100 that
    /// the pointer can hit. The listener gets the common list, so the notes of all objects stay in
    /// one order.
    /// </summary>
    private T Make<T>(string name, float x, int depth = 0)
        where T : Listener, new()
    {
        var made = new SceneObject(name, root) { LocalPosition = new(x, 0f, 0f) };
        made.Add<Block>(block => block.Depth = depth);
        made.Add<BoxCollider>(collider => collider.Size = new(100f, 100f, 0f));
        return made.Add<T>(listener => listener.Heard = heard);
    }

    private void AssertClicks(string expected, Action<Finger> play)
    {
        play(finger);
        // The last six characters, ".click", are cut off, so only the names remain. Other events
        // are passed over.
        Assert.Equal(expected, string.Join(' ', heard.Where(static news => news.EndsWith(".click", StringComparison.Ordinal)).Select(static news => news[..^6])));
        heard.Clear();
    }

    private void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', heard));
        heard.Clear();
    }

    /// <summary>
    /// A menu whose leaving is switched by hand. The flag has to work for the objects below it too,
    /// since the listeners sit on its children.
    /// </summary>
    private sealed class Menu : Component, ILeaving
    {
        public bool IsLeaving { get; set; }
    }
}
