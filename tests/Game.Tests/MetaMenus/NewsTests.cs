/*
 * Runs the news exhibit with a simulated pointer and keyboard: one test follows the running line's
 * position over time, the other types into the text field.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class NewsTests() : ExhibitRun(new News())
{
    [Fact]
    public void A_line_can_be_read_then_runs_out_and_comes_in_again()
    {
        using var film = Film("news", every: 60);
        var line = World.Find<Marquee>()!.Object;
        var start = line.LocalPosition;
        Finger.Wait(100);
        Assert.Equal(start, line.LocalPosition);
        Finger.Wait(200);
        Assert.InRange(line.LocalPosition.X, start.X - 400f, start.X - 100f);
        // Moving left, the line stays below its starting X until it jumps back to the right, which
        // ends the loop.
        for (var frame = 0; line.LocalPosition.X < start.X && frame < 2000; frame++) Finger.Wait();
        Assert.Equal(start with { X = 700f }, line.LocalPosition);
    }

    [Fact]
    public void A_name_ends_where_the_plate_does()
    {
        Finger.Click(0f, -60f);
        World.Machine.Keyboard.Type("Bartholomew Q. Featherstonehaugh");
        Finger.Wait();
        // Of the 32 typed characters, the first 20 remain.
        Assert.Equal("Bartholomew Q. Feath", World.Find<UiInput>()!.Text);
    }
}
