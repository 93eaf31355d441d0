/*
 * Checks the order, fading, clipping and masking of widgets in panels by looking at the finished
 * picture. Most tests build panels and coloured blocks with AddPanel and AddBlock, change one
 * property at a time, and ask Seen for the colour at a place, which steps the world first. The
 * mask tests look at the vertices of the picture or render it in software, and the last test
 * counts allocations and refills.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class PanelTests
{
    private static readonly Color32 Red = new(255, 0, 0), Green = new(0, 255, 0), Blue = new(0, 0, 255);

    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;

    [Fact]
    public void Panels_count_before_widgets_and_a_changed_depth_shows_at_once()
    {
        var low = AddPanel("low", root, 1);
        var high = AddPanel("high", root, 2);
        AddBlock(high, Green, depth: 0);
        var red = AddBlock(low, Red, depth: 90);
        AddBlock(low, Blue, depth: 91);
        // Green has the lowest depth of the three widgets, but its panel has depth 2 and the other
        // only 1.
        Assert.Equal(Green, Seen());

        low.SortingOrder = 1;
        // The sorting order outranks the depth of the panels. Within the low panel, blue at 91
        // lies over red at 90.
        Assert.Equal(Blue, Seen());
        red.Depth = 92;
        Assert.Equal(Red, Seen());
        red.Object.SetParent(high.Object);
        // Red now belongs to the high panel, which lies below the low one because of the sorting
        // order, so its own depth of 92 doesn't help.
        Assert.Equal(Blue, Seen());
        low.SortingOrder = 0;
        // With equal sorting orders the panel depth decides again, and in the high panel red at 92
        // lies over green at 0.
        Assert.Equal(Red, Seen());
    }

    [Fact]
    public void A_disabled_panel_hides_all_below_and_fading_reaches_down()
    {
        var outer = AddPanel("outer", root, 1);
        var inner = AddPanel("inner", outer.Object, 2);
        AddBlock(inner, Red);
        outer.Alpha = 0.5f;
        // Half of 255 is rounded to 128. The colour is multiplied by the alpha as well, so red
        // falls along with it.
        Assert.Equal(new Color32(128, 0, 0, 128), Seen());
        outer.Enabled = false;
        Assert.Null(Seen());
        outer.Enabled = true;
        outer.Alpha = 1f;
        Assert.Equal(Red, Seen());
    }

    [Fact]
    public void A_panel_that_comes_between_takes_the_widgets_over_and_gives_them_back()
    {
        var outer = AddPanel("outer", root, 1);
        var holder = new SceneObject("holder", outer.Object);
        var block = AddBlock(holder, Red);
        Assert.Same(outer, block.Panel);
        var between = holder.Add<UiPanel>();
        // The widget's panel is read without a step in between, so it must change as soon as a
        // panel is added or destroyed.
        Assert.Same(between, block.Panel);
        between.Destroy();
        Assert.Same(outer, block.Panel);
        Assert.Equal(Red, Seen());
    }

    [Fact]
    public void Clipping_follows_a_turned_panel_inside_another()
    {
        var outer = AddPanel("outer", root, 1);
        (outer.Clip, outer.Size) = (UiClip.Rect, new(200f, 60f));
        var inner = AddPanel("inner", outer.Object, 2);
        (inner.Clip, inner.Size) = (UiClip.Rect, new(100f, 100f));
        inner.Object.LocalAngles = new(0f, 0f, 45f);
        // The block is larger than both windows, so only the clipping decides what is seen.
        AddBlock(inner, Red).Size = new(400f);

        // Turned by 45 degrees, the square reaches 70.7 to each side; the outer window leaves 30 above and below.
        foreach (var (x, y, visible) in new[] { (0f, 0f, true), (68f, 0f, true), (73f, 0f, false), (0f, 28f, true), (0f, 32f, false), (45f, 20f, true), (55f, 20f, false) })
        {
            // A place lies in the turned square while the sum of its distances from the two axes
            // is below 70.7. So 45 + 20 = 65 is visible and 55 + 20 = 75 is not, though both lie
            // within the outer window.
            Assert.True(Seen(x, y) is not null == visible, $"({x}, {y})");
        }

        outer.Enabled = false;
        outer.Enabled = true;
        // The outer window moves up by 40 and now reaches from 10 to 70, which cuts off 5 and
        // uncovers 50. This must also work after the panel was switched off and on.
        outer.ClipOffset = new(0f, 40f);
        Assert.Null(Seen(0f, 5f));
        Assert.NotNull(Seen(0f, 50f));
    }

    [Fact]
    public void A_mask_is_stretched_over_the_panel()
    {
        var panel = AddPanel("panel", root, 1);
        (panel.Clip, panel.Size, panel.Mask) = (UiClip.Mask, new(100f, 50f), new Surface(2, 2));
        AddBlock(panel, Red).Size = new(200f, 50f);
        world.Step(0.02);
        Assert.Same(panel.Mask, world.Picture.Calls[^1].Mask);
        var topLeft = world.Picture.Vertices[^4];
        // The mask runs from 0 to 1 across the panel's width of 100, from -50 to 50. The block
        // starts at -100, half a width further left, hence -0.5. Both are equally high, so the top
        // stays at 0.
        Assert.Equal(-0.5f, topLeft.MaskUv.X, 0.01f);
        Assert.Equal(0f, topLeft.MaskUv.Y, 0.01f);
    }

    /// <summary>Several masks can lie over one widget, as on a burning card with a hole. The widget shows only where no mask hides it.</summary>
    [Fact]
    public void Masks_within_masks_hide_what_any_of_them_hides()
    {
        var outer = AddPanel("outer", root, 1);
        var inner = AddPanel("inner", outer.Object, 2);
        (outer.Clip, outer.Size, outer.Mask) = (UiClip.Mask, new(400f), Half(isLeft: true));
        var block = AddBlock(inner, Red);
        block.Size = new(300f);
        // The four signs stand for upper left, upper right, lower left and lower right, with an x
        // where the block shows.
        Assert.Equal("x.x.", Corners());

        (inner.Clip, inner.Size, inner.Mask) = (UiClip.Mask, new(400f), Half(isLeft: false));
        // The left half of the outer mask and the upper half of the inner one share only the upper
        // left corner.
        Assert.Equal("x...", Corners());

        // Add a third mask, on the widget itself. At first it shows the left half, as the outer panel's mask does.
        var cut = new HalfCut(Half(isLeft: true));
        block.Cut = cut;
        Assert.Equal("x...", Corners());
        // The cut shows what lies left of its edge. The block reaches from -150 to 150, so an edge
        // at -200 hides all of it and one at 200 hides nothing.
        cut.Edge = -200f;
        Assert.Equal("....", Corners());

        inner.Clip = UiClip.None;
        cut.Edge = 200f;
        // The outer mask now spans 200 to 600, to the right of the whole block. The block is still
        // seen because a mask goes on beyond its border with the value it has there, and on the
        // left this mask shows.
        outer.ClipOffset = new(400f, 0f);
        Assert.Equal("xxxx", Corners());

        string Corners()
        {
            world.Step(0.02);
            world.Step(0.02);
            var renderer = new SoftwareRenderer(world.Machine.Screen.Width, world.Machine.Screen.Height);
            renderer.Render(world.Picture);
            return string.Concat(new[] { (-100, -100), (100, -100), (-100, 100), (100, 100) }.Select(place =>
            {
                var (x, y) = ((renderer.Frame.Width / 2) + place.Item1, (renderer.Frame.Height / 2) + place.Item2);
                // A pixel takes four bytes, red first. The block is pure red, so this byte alone
                // tells whether it shows.
                return renderer.Frame.Pixels[((y * renderer.Frame.Width) + x) * 4] > 127 ? 'x' : '.';
            }));
        }

        // Returns a mask that shows only the left half, or only the upper half.
        static Surface Half(bool isLeft)
        {
            var mask = new Surface(isLeft ? 64 : 1, isLeft ? 1 : 64, isMask: true);
            // The 64 pixels lie in one row or one column, so the first 32 are the left or the
            // upper half.
            for (var i = 0; i < 32; i++) mask.Pixels[i] = 255;
            return mask;
        }
    }

    [Fact]
    public void Nothing_is_made_twice_and_a_still_frame_allocates_nothing()
    {
        var panel = AddPanel("panel", root, 1);
        var blocks = Enumerable.Range(0, 50).Select(_ => AddBlock(panel, Red)).ToArray();
        blocks[7].Object.LocalPosition = new(5f, 0f, 0f);
        // The first steps may allocate while everything is made. Only the ten steps after them are
        // measured.
        for (var i = 0; i < 3; i++) world.Step(0.02);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) world.Step(0.02);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // One filling has to last for all thirteen steps.
        Assert.All(blocks, block => Assert.Equal(1, block.TimesFilled));
    }

    private static UiPanel AddPanel(string name, SceneObject parent, int depth) =>
        new SceneObject(name, parent).Add<UiPanel>(panel => panel.Depth = depth);

    private static Block AddBlock(UiPanel panel, Color32 color, int depth = 0) => AddBlock(panel.Object, color, depth);

    private static Block AddBlock(SceneObject parent, Color32 color, int depth = 0) =>
        new SceneObject("block", parent).Add<Block>(block => (block.Color, block.Depth) = (color, depth));

    /// <summary>Returns the colour at a place, in interface units from the middle of the screen.</summary>
    private Color32? Seen(float x = 1f, float y = 2f)
    {
        // Changes reach the picture only with a step, so one is made before each look.
        world.Step(0.02);
        return Canvas.TintAt(world, x * UiRoot.Scale, y * UiRoot.Scale);
    }

    /// <summary>Hides the part of a widget that lies to the right of an edge.</summary>
    private sealed class HalfCut(Surface mask) : UiCut
    {
        private float edge;

        public float Edge
        {
            get => edge;
            // Changing the edge has to reach the widget without any other call, as the masks test
            // relies on it.
            set => Change(ref edge, value);
        }

        public override void Apply(Geometry shape, Geometry uncut, in Matrix4x4 toWorld)
        {
            // The mask is 400 units wide and its middle, where the left half ends, is put on the
            // edge. For an edge at 0, a corner at -150 gets 0.5 - 0.375 = 0.125, which lies in the
            // half that shows.
            foreach (ref var corner in uncut.Vertices) corner.MaskUv = new(0.5f + ((corner.Position.X - edge) / 400f), 0.5f);
            shape.Append(uncut, mask);
        }
    }
}
