/*
 * Checks small widgets of the shell in a bare world, without the scenes they normally belong to.
 * The parallax test moves the pointer and waits for the wall to settle, while the button test
 * presses two buttons that act on the same clock.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Shell;

public class ShellWidgetTests() : GameRun(arguments: "--dev")
{
    [Fact]
    public void What_lies_behind_moves_against_the_pointer_and_stands_in_its_place_when_that_is_in_the_middle()
    {
        var room = new SceneObject("Room", UiRoot.Create().Object) { LocalPosition = new(100f, 0f, 0f) };
        var wall = new SceneObject("Wall", room);
        var screen = World.Machine.Screen;
        room.Add<Parallax>(depth => (depth.transformToParallex, depth.horizontalRangePercentage) = (wall, 0.1f));
        // The pointer goes far beyond the right edge, yet the wall moves left by just a quarter of
        // its 0.1 range: 0.025 of the screen's width.
        World.Machine.Pointer.MoveTo(new(screen.Width * 2f, screen.Height / 2f));
        Play(300);
        Assert.Equal(-0.025f * UiRoot.ScreenHeight * screen.Aspect, wall.LocalPosition.X, tolerance: 0.5f);
        World.Machine.Pointer.MoveTo(new Vector2(screen.Width, screen.Height) / 2f);
        Play(300);
        Assert.Equal(0f, wall.LocalPosition.X, tolerance: 0.5f);
    }

    [Fact]
    public void Time_stands_still_hurries_and_goes_on()
    {
        var (pause, hurry) = (Make<PauseButton>(), Make<FastForwardButton>());
        pause.OnPauseButtonClickedMsg();
        Assert.Equal((0f, ">"), (World.Clock.TimeScale, LabelOf(pause)));
        // Hurrying out of a pause sets the scale straight from 0 to 4; a second press returns it
        // to 1.
        hurry.OnButtonClickedMsg();
        Assert.Equal((4f, ">"), (World.Clock.TimeScale, LabelOf(hurry)));
        hurry.OnButtonClickedMsg();
        Assert.Equal((1f, ">>"), (World.Clock.TimeScale, LabelOf(hurry)));
    }

    private static T Make<T>()
        where T : Component, new()
    {
        // The object stays inactive until its label exists, so the button finds it on waking.
        var button = new SceneObject("Button", active: false);
        _ = new SceneObject("Words", button).Add<UiLabel>();
        var made = button.Add<T>();
        button.IsActive = true;
        return made;
    }

    private static string LabelOf(Component button) => button.Object.GetInChildren<UiLabel>()!.Text;
}
