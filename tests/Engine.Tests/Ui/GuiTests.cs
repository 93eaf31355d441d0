/*
 * Drives a small page of controls with a simulated pointer and keyboard, and checks what the page
 * has recorded. Page draws its controls in OnGui and keeps their results, Click and Point turn
 * places on the page into pointer input, and each input is followed by a step of the world so that
 * the page can answer it.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Gui;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests.Ui;

public class GuiTests
{
    private readonly World world = new();
    private readonly SceneObject root = UiRoot.Create().Object;
    private readonly Page page;

    public GuiTests()
    {
        world.Resources.AddFont(new GuiSkin().FontPath, Letters.Font);
        page = root.Add<Page>();
        world.Step(0.02);
        world.Step(0.02);
    }

    [Fact]
    public void Controls_answer_the_pointer_and_shield_what_lies_below()
    {
        var below = new SceneObject("below", root);
        // The collider is larger than the screen, so a click that no control takes reaches the
        // listener.
        below.Add<BoxCollider>(collider => collider.Size = new(3000f, 3000f, 0f));
        var heard = below.Add<Listener>().Heard;
        Click(20f, 20f);
        Assert.Equal("one ", page.Log);
        Assert.DoesNotContain("below.press", heard);
        Click(1000f, 500f);
        Assert.Contains("below.press", heard);

        // Pressed on one and let go over another is no click.
        Point(20f, 20f);
        world.Machine.Pointer.Press();
        world.Step(0.02);
        Point(20f, 60f);
        world.Machine.Pointer.Release();
        world.Step(0.02);
        Assert.Equal("one ", page.Log);
    }

    [Fact]
    public void Fields_take_what_is_typed_while_they_have_the_keys()
    {
        world.Machine.Keyboard.Type("LOST");
        Click(20f, 110f);
        world.Machine.Keyboard.Type("ROSA");
        // The typed text needs a step before the next click takes the keys away from the field.
        world.Step(0.02);
        Click(1000f, 500f);
        world.Machine.Keyboard.Type("LOST");
        world.Step(0.02);
        Assert.Equal("ROSA", page.Text);
    }

    [Fact]
    public void A_scrolled_sheet_moves_its_controls_and_stops_at_its_end()
    {
        Click(20f, 210f);
        Assert.Equal("row0 ", page.Log);
        Point(20f, 210f);
        world.Machine.Pointer.Turn(-100f);
        world.Step(0.02);
        Click(20f, 290f);
        Assert.Equal("row0 row9 ", page.Log);
        // Ten rows of 40 with gaps of 6, and 6 more, make 466. The window shows 100, so scrolling
        // stops at 366. The click at 290 then falls on 90 + 366 = 456, within the last row.
        Assert.Equal(new Vector2(0f, 10 * 46f + 6f - 100f), page.Scrolled);
    }

    private void Click(float x, float y)
    {
        Point(x, y);
        world.Machine.Pointer.Press();
        world.Step(0.02);
        world.Machine.Pointer.Release();
        world.Step(0.02);
    }

    private void Point(float x, float y)
    {
        // The page counts y from the top, the pointer from the bottom.
        world.Machine.Pointer.MoveTo(new(x, ScreenInfo.DefaultHeight - y));
        world.Step(0.02);
    }

    private sealed class Page : Component
    {
        public string Log { get; private set; } = "";

        public string Text { get; private set; } = "";

        public Vector2 Scrolled { get; private set; }

        /// <summary>
        /// The field and the sheet get their last value passed in and return the new one, so the
        /// page must store it each time.
        /// </summary>
        protected override void OnGui()
        {
            var gui = World.Gui;
            if (gui.Button("ONE")) Log += "one ";
            if (gui.Button("TWO")) Log += "two ";
            Text = gui.TextField(Text);
            Scrolled = gui.BeginScroll(new(0f, 200f, 300f, 100f), Scrolled);
            for (var i = 0; i < 10; i++)
            {
                if (gui.Button($"ROW {i}", height: 40f)) Log += $"row{i} ";
            }

            gui.EndScroll();
        }
    }
}
