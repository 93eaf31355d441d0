/*
 * Covers small helpers of the user interface that share nothing but a root object: a click
 * forwarder, a two-sprite switch, the player's icons and an analog stick. Each test builds its
 * helper, triggers it by a call, a notification or the pointer, and compares the visible state or
 * the logged lines.
 */
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class HelperTests : GameRun
{
    private readonly SceneObject root;

    public HelperTests() => root = UiRoot.Create().Object;

    [Fact]
    public void A_click_is_handed_on()
    {
        var clicked = 0;
        var button = new SceneObject("Button", root).Add<UiButton>(button => button.Clicked.Add(() => clicked++));
        var forwarder = new SceneObject("Picture", root).Add<ClickForwarder>(forwarder => forwarder.target = button.Object);
        forwarder.OnClick();
        Assert.Equal(1, clicked);
    }

    [Fact]
    public void A_switch_shows_one_of_its_sprites()
    {
        var toggle = new SceneObject("Switch", root).Add<ToggleHelper>(toggle =>
            (toggle.onSprite, toggle.offSprite) = (new SceneObject("On", root).Add<UiSprite>(), new SceneObject("Off", root).Add<UiSprite>()));
        // Without any call the switch is off and already shows the matching sprite.
        Assert.Equal((false, false, true), (toggle.state, toggle.onSprite.Object.IsActive, toggle.offSprite.Object.IsActive));
        toggle.OnToggleButtonMsg();
        Assert.Equal((true, true, false), (toggle.state, toggle.onSprite.Object.IsActive, toggle.offSprite.Object.IsActive));
    }

    [Fact]
    public void The_player_s_photograph_takes_the_place_of_the_first_icon_until_he_logs_out()
    {
        var icons = new SceneObject("Icons").Add<IconsManager>();
        // The sizes differ so that the width tells which picture is in a place: 1 for the first
        // icon, 2 for the second and 128 for the photograph.
        icons.icons.AddRange([Engine.Art.Sprite.Of(new Surface(1, 1)), Engine.Art.Sprite.Of(new Surface(2, 2))]);
        var network = new FriendlyNetwork { IsLoggedIn = true };
        OnlineServices.Instance.Connect(network);
        // While the player is logged in, the first place belongs to his photograph. Of two icons,
        // just index 1 is left for the draw.
        Assert.Equal(1, icons.GetRandomIndex(World.Random));
        NotificationCenter.Post(NotificationType.FB_LoggedIn);
        Assert.Equal((128f, "/me/picture?type=square&height=128&width=128"), (icons.GetSpriteByIndex(0).Size.X, network.Asked[^1]));
        FaceBookManager.Instance.LogOut();
        // Logging out must bring back the very icon that the photograph replaced.
        Assert.Equal(1f, icons.GetSpriteByIndex(0).Size.X);
    }

    [Fact]
    public void A_stick_is_wherever_the_screen_is_pressed()
    {
        root.Add<AnalogStickBase>();
        Play(1);
        var pointer = World.Machine.Pointer;
        pointer.MoveTo(new(100f, 100f));
        pointer.Press();
        // Each change of the pointer gets a frame of its own, or the stick could miss it. From
        // (100, 100) to (100, 150) is a distance of 50 straight up, hence the angle of 90.
        Play(1);
        pointer.MoveTo(new(100f, 150f));
        Play(1);
        pointer.Release();
        Play(1);
        Assert.Equal(
            ["*-* Distance: 0, Angle: 0", "*-* Distance: 50, Angle: 90", "*-* Stopped Traclking"],
            TakeLines(LogLevel.Log).Where(static line => line.StartsWith("*-*", StringComparison.Ordinal)));
    }
}
