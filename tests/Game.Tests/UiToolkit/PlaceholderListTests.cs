/*
 * Drags items between two lists in which placeholders keep the places of items that are elsewhere.
 * PlaceholderListRun opens an exhibit by name and offers the lists, the order of the items and the
 * drags. Its subclasses each take one exhibit: a list with room, one that refuses items when full,
 * and one that replaces an item when full. Drags use fixed coordinates, so a change to an
 * exhibit's layout can break them.
 */
using Faceoff.Engine.Device;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.UiToolkit;

public abstract class PlaceholderListRun(string page) : ExhibitRun(Exhibit.All.First(exhibit => exhibit.Name == page))
{
    protected ScrollViewPlaceholderExtension Active => World.Find<ScrollViewPlaceholderExtension>()!;

    /// <summary>
    /// Relies on the order in which the lists are found: the one to be filled first, the one with
    /// the supply second.
    /// </summary>
    protected ScrollViewPlaceholderExtension Available => World.FindAll<ScrollViewPlaceholderExtension>()[1];

    protected string Order => string.Join(' ', Active.CalculatIndexes());

    /// <summary>What lies in a list and can be dragged.</summary>
    protected static int ItemsIn(ScrollViewPlaceholderExtension list) =>
        list.GetChildList.Count(static child => !child.Require<UIDragDropItemPlaceholder>().IsPlaceHolder);

    /// <summary>Takes an item from one place to another, at a player's pace.</summary>
    protected void Drag(float x, float y, float toX, float toY) => Hold(x, y, toX, toY).Wait(15).Release().Wait(30);

    /// <summary>
    /// Presses and moves in twenty small steps without letting go, so that the lists can react on
    /// the way. Adding up 0.05 is not exact, so the last move goes to the target itself.
    /// </summary>
    protected Engine.Tests.Ui.Finger Hold(float x, float y, float toX, float toY)
    {
        Finger.MoveTo(x, y).Press();
        for (var part = 0.05f; part <= 1f; part += 0.05f) Finger.MoveTo(float.Lerp(x, toX, part), float.Lerp(y, toY, part));
        return Finger.MoveTo(toX, toY);
    }
}

public class RoomyListTests() : PlaceholderListRun("UIGridPlaceholderExampleV5")
{
    [Fact]
    public void Things_move_apart_for_what_comes_and_keep_the_place_of_what_goes()
    {
        using var film = Film("placeholders", every: 6);
        Assert.Equal("0 5 7 15", Order);
        Drag(330f, 190f, -330f, 190f);
        // Item 1 has left the supply, which now has 15 items but still 20 children, because a
        // placeholder stays behind.
        Assert.Equal(("0 1 5 7 15", 15, 20), (Order, ItemsIn(Available), Available.GetChildList.Count));

        // Move item 1 within the left list, then back to the right list, where its old place was kept.
        Drag(-330f, 190f, -330f, 40f);
        Assert.Equal("0 5 7 1 15", Order);
        Drag(-330f, 54f, 330f, -100f);
        Assert.Equal(("0 5 7 15", 16, 20), (Order, ItemsIn(Available), Available.GetChildList.Count));
        // It was dropped much lower down, at y = -100, yet it returns to its old place.
        Assert.Equal(1, Available.CalculatIndexes()[1]);
    }

    [Fact]
    public void What_is_dropped_beside_the_lists_goes_home()
    {
        Drag(-330f, 190f, 0f, -350f);
        Assert.Equal("0 5 7 15", Order);
        Assert.False(Active.GetChildList[1].Require<UIDragDropItemPlaceholder>().ChangedGrid);
    }

    [Fact]
    public void A_list_runs_on_while_something_is_held_at_its_edge()
    {
        using var film = Film("placeholders-edge", every: 10);
        // Holding the item at the lower edge must scroll the list by itself, with no further
        // movement.
        Hold(330f, 190f, 330f, -285f).Wait(90);
        Assert.InRange(Available.Object.LocalPosition.Y, 300f, 800f);
        Finger.Release().Wait(30);
        Assert.Equal(16, ItemsIn(Available));
    }

    [Fact]
    public void Keys_go_to_what_can_be_dragged_and_drag_it()
    {
        // Item 1 can't be dragged now, so the right arrow has to skip it and land on item 2.
        Available.GetChildList[1].Require<UIDragDropItemPlaceholder>().IsInteractable = false;
        Finger.MoveTo(-330f, 190f);
        var keys = World.Machine.Keyboard;
        keys.Press(Key.Right);
        Finger.Wait();
        keys.Release(Key.Right);
        Finger.Wait();
        keys.Press(Key.Space);
        Finger.Wait();
        keys.Press(Key.Left);
        // Leaves the loop after 300 frames at the latest, so a pointer that never arrives fails
        // the check below and does not hang the test.
        for (var frame = 0; World.Machine.Pointer.Position.X > 350f && frame < 300; frame++) Finger.Wait();
        keys.Release(Key.Left);
        Finger.Wait(20);
        keys.Release(Key.Space);
        Finger.Wait(20);
        Assert.Equal("0 5 2 7 15", Order);
    }

    [Fact]
    public void A_list_that_is_emptied_takes_what_is_in_the_player_s_hand()
    {
        Hold(-330f, 190f, 0f, 0f);
        Active.Reset();
        Available.Reset();
        Finger.Wait(5).Release().Wait(5);
        Assert.Equal((0, 0), (Active.GetChildList.Count, Available.GetChildList.Count));
        // The item in the player's hand must be gone as well, not just those lying in the lists.
        Assert.Empty(World.FindAll<UIDragDropItemPlaceholder>());
    }
}

public class NarrowListTests() : PlaceholderListRun("UIGridPlaceholderExampleV6")
{
    [Fact]
    public void A_full_list_takes_no_more()
    {
        // Two items fill the list up to three. The third, dropped over the same list, goes back to
        // the supply.
        Drag(0f, 60f, 150f, 290f);
        Drag(0f, -10f, 400f, 290f);
        Assert.Equal("0 1 2", Order);
        Drag(0f, -80f, -100f, 290f);
        Assert.Equal(("0 1 2", 5), (Order, ItemsIn(Available)));
    }
}

public class ReplacingListTests() : PlaceholderListRun("UIGridPlaceholderExampleV7")
{
    [Fact]
    public void What_is_dropped_on_something_in_a_full_list_takes_its_place()
    {
        using var film = Film("placeholders-replace", every: 6);
        Drag(330f, -20f, -330f, 124f);
        // Item 4 now has the third place, and the supply still counts 16 because one item came
        // back for the one that left.
        Assert.Equal(("0 1 4 3", 16), (Order, ItemsIn(Available)));
        // An item that is dropped below the last one in the list replaces nothing.
        Drag(330f, -80f, -330f, -200f);
        Assert.Equal(("0 1 4 3", 16), (Order, ItemsIn(Available)));
    }
}
