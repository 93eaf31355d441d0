/*
 * Starts a world with given command line arguments and checks the developers' overlay, the tool
 * that names what is on the screen, and the settings read from the command line. The tests of the
 * overlay use Start, which builds the interface and the tools and steps twice, and they quit the
 * world themselves. The tests of the command line need no interface: they create a world on a
 * WindowOnly machine, call PrepareForMultiInstance and read what it changed. Several settings are
 * static, so they are reset after use.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Foundation;

public class DeveloperToolsTests : GameRun
{
    /// <summary>
    /// The log switches are static and would otherwise stay on for later tests.
    /// </summary>
    public override void Dispose()
    {
        OnScreenDebugLog.ShowTTY = OnScreenDebugLog.ShowTTYWarnings = OnScreenDebugLog.ShowDebugGlobal = false;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Exactly four fingers count: three and five do nothing, and without --dev four do nothing
    /// either.
    /// </summary>
    [Theory]
    [InlineData(true, 4, true)]
    [InlineData(true, 3, false)]
    [InlineData(true, 5, false)]
    [InlineData(false, 4, false)]
    public void Only_developers_open_the_overlay_with_four_fingers(bool isDeveloper, int fingers, bool opens)
    {
        var world = Start(isDeveloper ? ["game", "--dev"] : ["game"]);
        for (var finger = 0; finger < fingers; finger++) world.Machine.Pointer.Touch(finger, new Vector2(finger * 50f));
        world.Step(0.1);
        world.Step(0.1);
        // The overlay is checked after the fingers are gone, so it has to stay open without them.
        for (var finger = 0; finger < fingers; finger++) world.Machine.Pointer.Lift(finger);
        world.Step(0.1);
        Assert.Equal(opens, DebugViewManager.isShowingDebug);
        world.Quit();
    }

    [Fact]
    public void The_pages_draw_and_collapse()
    {
        var world = Start(["game", "--dev"]);
        // The text from this callback becomes part of logDebugGlobal, where the test looks for it.
        OnScreenDebugLog.AddDebugGlobalCallback(static text => text.Append("hello"));
        OnScreenDebugLog.ShowDebugGlobal = OnScreenDebugLog.ShowTTY = true;
        world.Machine.Keyboard.Press(Key.F1);
        for (var frame = 0; frame < 4; frame++) world.Step(0.1);
        Assert.True(DebugViewManager.isShowingDebug);
        Assert.Contains("hello", OnScreenDebugLog.logDebugGlobal, StringComparison.Ordinal);
        Assert.False(world.Picture.Passes.IsEmpty);
        world.Quit();
    }

    [Fact]
    public void Whatever_is_seen_leads_to_its_class()
    {
        var world = Start(["game", "--dev"]);
        var root = new SceneObject("Interface") { Layer = Layer.UI }.Add<UiRoot>().Object;
        var button = new SceneObject("deal", root).Add<UiButton>().Object;
        // The holder has no component of its own, so the expected description goes from patch
        // straight to deal.
        new SceneObject("patch", new SceneObject("holder", button)).Add<Patch>();
        // A label without a text covers nothing, even in front of the button.
        Parts.Label(button, "", default, new(300f)).Depth = 10;
        world.Step(0.1);
        // Everything here lies at the middle of the screen, so the topmost widget there is the
        // patch, the deepest child.
        var seen = world.Stage.WidgetAt(new Vector2(world.Machine.Screen.Width, world.Machine.Screen.Height) / 2f);
        Assert.StartsWith("patch: Patch\ndeal: UiButton\nInterface: ", new SceneObject("tool").Add<WhatIsHere>().Describe(seen?.Object), StringComparison.Ordinal);
        world.Quit();
    }

    [Fact]
    public void The_command_line_brings_login_switches_window_and_cards()
    {
        // A tilde parts the groups, a semicolon ends a group's name, and commas part its values.
        // The password keeps its second colon.
        var machine = Machine(["game", "--dev", "username:jo", "password:a:b", "otherParams:debugParam;MUTE,SKIP_TUT,FORCE_DICE~resolution;800,600~botAactionParam;3,x,7"]);
        _ = new World(machine);
        ZoreCopyAndRun.PrepareForMultiInstance();
        // Read the setting, and reset it at once: it would also force the dice in other tests.
        var areDiceForced = DiceUI.forceCorrect;
        DiceUI.forceCorrect = false;
        Assert.True(areDiceForced);
        Assert.Equal(("jo", "a:b"), (HxPrefs.Instance.GetString("username"), HxPrefs.Instance.GetPassword()));
        // The default of 1 is given so that a 0 can only come from MUTE.
        Assert.Equal((0, true), (HxPrefs.Instance.GetInt("voice_mute", 1), ZoreCopyAndRun.AreTutorialsSkipped));
        Assert.Equal((800, 600), machine.Window);
        // The x is no number and becomes 0, without moving the 7 from its place.
        Assert.Equal([3, 0, 7], ZoreCopyAndRun.botActionCards);
    }

    /// <summary>
    /// A missing side, a word, a negative number and an oversized width all replace both sides:
    /// 2000,300 gives 640 by 480, not a mix of the two.
    /// </summary>
    [Theory]
    [InlineData("800")]
    [InlineData("800,x")]
    [InlineData("-5,300")]
    [InlineData("2000,300")]
    public void A_window_size_without_sense_becomes_the_smallest(string size)
    {
        var machine = Machine(["game", "--dev", "password", "username", "otherParams:resolution;" + size]);
        _ = new World(machine);
        ZoreCopyAndRun.PrepareForMultiInstance();
        Assert.Equal((640, 480), machine.Window);
        // A bare username without a colon stores nothing.
        Assert.False(HxPrefs.Instance.HasKey("username"));
    }

    /// <summary>
    /// The tools are created after the assets and the interface root. The two steps let everything
    /// start before a test touches it.
    /// </summary>
    private static World Start(string[] arguments)
    {
        var world = new World(new Machine { Arguments = arguments });
        GameAssets.AddTo(world.Resources);
        UiRoot.Create();
        DeveloperTools.Create();
        world.Step(0.1);
        world.Step(0.1);
        return world;
    }

    private WindowOnly Machine(string[] arguments) => new() { Arguments = arguments, DataFolder = DataFolder };

    /// <summary>
    /// Fills its whole box, so that there is something to hit at the middle of the screen.
    /// </summary>
    private sealed class Patch : UiWidget
    {
        protected override void Fill(Geometry shape) => shape.Block(LocalBox, Tint);
    }

    private sealed class WindowOnly : Machine
    {
        /// <summary>
        /// Stays (0, 0) until a resize is asked for, so a test also fails if none comes.
        /// </summary>
        public (int Width, int Height) Window { get; private set; }

        public override void ResizeWindow(int width, int height) => Window = (width, height);
    }
}
