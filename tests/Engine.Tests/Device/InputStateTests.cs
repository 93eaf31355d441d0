using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.Engine.Tests.Device;

public class InputStateTests
{
    private readonly World world = new(new Machine());

    [Fact]
    public void A_click_within_one_frame_is_seen_whole_and_once()
    {
        var pointer = world.Machine.Pointer;
        pointer.MoveTo(new(10, 20));
        pointer.Press();
        pointer.Release();
        Assert.False(pointer.WentDown());

        world.Step(0.1);
        Assert.Equal((true, true, false), (pointer.WentDown(), pointer.WentUp(), pointer.IsDown()));
        Assert.Equal(new Vector2(10, 20), pointer.Delta);

        world.Step(0.1);
        Assert.Equal((false, false, Vector2.Zero), (pointer.WentDown(), pointer.WentUp(), pointer.Delta));
    }

    [Fact]
    public void A_lifted_finger_is_seen_ended_in_one_frame()
    {
        var pointer = world.Machine.Pointer;
        for (var finger = 0; finger < 4; finger++) pointer.Touch(finger, new(finger, 0));
        world.Step(0.1);
        pointer.Lift(0);
        pointer.Touch(3, new(9, 9));
        world.Step(0.1);
        Assert.Equal([TouchPhase.Ended, TouchPhase.Held, TouchPhase.Held, TouchPhase.Held], pointer.Touches.Select(touch => touch.Phase));
        Assert.Equal(new Vector2(9, 9), pointer.Touches[3].Position);
        world.Step(0.1);
        Assert.Equal([1, 2, 3], pointer.Touches.Select(touch => touch.Id));
    }

    [Fact]
    public void A_held_key_goes_down_once_and_strikes_with_every_repeat()
    {
        var keyboard = world.Machine.Keyboard;
        keyboard.Press(Key.Backspace);
        keyboard.Type("é");
        world.Step(0.1);
        Assert.Equal((true, true, "é"), (keyboard.WentDown(Key.Backspace), keyboard.Struck(Key.Backspace), keyboard.Typed.ToString()));

        keyboard.Repeat(Key.Backspace);
        world.Step(0.1);
        Assert.Equal((false, true, true), (keyboard.WentDown(Key.Backspace), keyboard.Struck(Key.Backspace), keyboard.IsDown(Key.Backspace)));
        Assert.Equal("", keyboard.Typed.ToString());
    }
}
