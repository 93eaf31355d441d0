using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class ControlTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;
    private readonly Finger finger;

    public ControlTests() => finger = new(world);

    [Fact]
    public void A_button_runs_its_actions_even_if_one_fails_and_none_while_disabled()
    {
        var clicks = new List<string>();
        var button = Make("button", 0f).Add<UiButton>();
        button.Clicked.Add(() => clicks.Add("one"));
        button.Clicked.Add(() => throw new InvalidOperationException());
        button.Clicked.Add(() =>
        {
            clicks.Add("two");
            button.Clicked.Clear();
        });
        finger.Click(0f, 0f).Click(0f, 0f);
        Assert.Equal(["one", "two"], clicks);

        button.Clicked.Add(() => clicks.Add("three"));
        button.Enabled = false;
        finger.Click(0f, 0f);
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_steps()
    {
        var track = Make("track", 0f);
        track.Require<Block>().Size = new(220f, 20f);
        track.Require<BoxCollider>().Fit(track.Require<Block>());
        var thumb = new SceneObject("thumb", track).Add<Block>();
        var slider = track.Add<UiSlider>(slider => (slider.Steps, slider.Thumb) = (5, thumb));
        var changes = 0;
        slider.Changed.Add(() => changes++);

        finger.MoveTo(30f, 0f).Press();
        Assert.Equal((0.75f, 50f, 1), (slider.Value, thumb.Object.LocalPosition.X, changes));
        finger.MoveTo(55f, 0f);
        Assert.Equal(1, changes);
        finger.MoveTo(500f, 90f).Release();
        Assert.Equal((1f, 100f, 2), (slider.Value, thumb.Object.LocalPosition.X, changes));
        slider.Value = 0.3f;
        Assert.Equal((0.25f, -50f, 3), (slider.Value, thumb.Object.LocalPosition.X, changes));
    }

    [Fact]
    public void A_dropped_item_moves_to_its_container_or_goes_home()
    {
        var (left, right) = (Make("left", -200f), Make("right", 200f));
        right.Add<UiDropContainer>();
        var item = Make("item", 0f);
        item.SetParent(left);
        var dragged = item.Add<UiDragDropItem>();
        finger.MoveTo(0f, 0f).Press().MoveTo(0f, 100f);
        Assert.True(dragged.IsDragging);
        Assert.Equal(100f, item.Position.Y / UiRoot.Scale, 2);
        Assert.True(item.Require<Block>().Panel!.Depth >= 100);
        finger.Release();
        Assert.Equal((left, true), (item.Parent, item.Require<BoxCollider>().Enabled));

        finger.Drag(0f, 100f, 200f, 0f);
        Assert.Equal(right, item.Parent);
        dragged.Restriction = UiDragRestriction.Horizontal;
        finger.MoveTo(200f, 0f).Press().MoveTo(200f, 60f);
        Assert.False(dragged.IsDragging);
        finger.Release();
        dragged.IsInteractable = false;
        finger.MoveTo(200f, 0f).Press().MoveTo(100f, 0f);
        Assert.False(dragged.IsDragging);
    }

    [Fact]
    public void An_item_that_is_held_comes_along_without_a_movement()
    {
        var item = Make("item", 0f).Add<UiDragDropItem>(item => item.Restriction = UiDragRestriction.PressAndHold);
        finger.MoveTo(0f, 0f).Press().Wait(10);
        Assert.False(item.IsDragging);
        finger.Wait(30);
        Assert.True(item.IsDragging);
        finger.MoveTo(2f, 0f);
        Assert.Equal(2f, item.Object.Position.X / UiRoot.Scale, 2);
        finger.Release();
        Assert.Equal((false, root), (item.IsDragging, item.Object.Parent));
    }

    [Fact]
    public void A_copy_is_dragged_in_place_of_its_model_and_ends_with_the_drag()
    {
        var model = Make("model", 0f);
        var heard = model.Add<Listener>().Heard;
        SceneObject? copy = null;
        model.Add<UiDragDropItem>(item => (item.ClonesOnDrag, item.Cloned) = (true, _ => (copy = Make("copy", 0f)).Add<UiDragDropItem>()));
        finger.MoveTo(0f, 0f).Press().MoveTo(50f, 0f);
        Assert.Equal((0f, 50f), (model.Position.X, MathF.Round(copy!.Position.X / UiRoot.Scale)));
        Assert.Equal("model.release", heard[^1]);
        finger.Release();
        Assert.Equal((true, false), (model.IsAlive, copy.IsAlive));
    }

    private SceneObject Make(string name, float x)
    {
        var made = new SceneObject(name, root) { LocalPosition = new(x, 0f, 0f) };
        made.Add<Block>();
        made.Add<BoxCollider>(collider => collider.Size = new(100f, 100f, 0f));
        return made;
    }
}
