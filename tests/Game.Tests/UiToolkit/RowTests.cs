/*
 * Moves two rows of thirteen cards with arrows, drags and the mouse wheel, and reads where they
 * come to rest. The first row has ends, the second goes round as a wheel. Cards are 150 wide, so
 * one card forward means 150 less in x.
 */
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class RowTests : ExhibitRun
{
    private readonly ScrollViewImproved row;
    private readonly ScrollViewImproved wheel;

    public RowTests()
        : base(new Rows())
    {
        var rows = World.FindAll<ScrollViewImproved>();
        (row, wheel) = (rows[0], rows[1]);
    }

    [Fact]
    public void Arrows_go_on_by_one_card_and_stop_where_the_row_ends()
    {
        using var film = Film("row-arrows");
        Finger.Click(500f, 240f).Wait(40);
        Assert.Equal((1, -150f), (row.CurrentViewing, XOf(row)));
        Finger.Click(-500f, 240f).Wait(40).Click(-500f, 240f).Wait(40);
        // Going back from the first card leads to the last, number 12. The row stops when its end
        // meets the window's edge, 840 - 1950 = -1110, and not at 12 * -150 = -1800.
        Assert.Equal((12, 840f - 13 * 150f), (row.CurrentViewing, XOf(row)));
        Finger.Click(500f, 240f).Wait(40);
        Assert.Equal((0, 0f), (row.CurrentViewing, XOf(row)));
    }

    [Fact]
    public void A_row_runs_on_and_comes_back_from_beyond_its_end()
    {
        using var film = Film("row-drag");
        Finger.MoveTo(300f, 240f).Press();
        for (var x = 270f; x > 0f; x -= 30f) Finger.MoveTo(x, 240f);
        Finger.Release().Wait(90);
        // The finger moved just 270, so a rest beyond -350 shows that the row ran on after the
        // release.
        Assert.InRange(XOf(row), -900f, -350f);

        // Scroll the row as an arrow does. A finger that then holds the row must stop it.
        row.SpecificScroll(0);
        Finger.MoveTo(-300f, 240f).Press().Wait(5);
        var held = XOf(row);
        Finger.Wait(20);
        Assert.Equal(held, XOf(row));
        for (var x = -300f; x < 400f; x += 30f) Finger.MoveTo(x, 240f);
        Finger.Release().Wait(90);
        Assert.Equal(0f, XOf(row));
    }

    [Fact]
    public void A_wheel_has_no_end_and_rests_on_a_card()
    {
        using var film = Film("wheel");
        Finger.Click(-500f, 0f).Wait(40);
        // Unlike the row, the wheel does not jump to its other end: it shows card 12 by moving one
        // card to the right.
        Assert.Equal((12, 150f), (wheel.CurrentViewing, XOf(wheel)));
        Finger.MoveTo(100f, 0f).Press().MoveTo(40f, 0f).MoveTo(-40f, 0f).MoveTo(-130f, 0f).Release().Wait(120);
        // Wherever its run ends, the wheel must rest on a whole multiple of the card's width.
        Assert.Equal(0f, XOf(wheel) % 150f);
        Assert.InRange(XOf(wheel), -1500f, -300f);

        var place = XOf(wheel);
        World.Machine.Pointer.Turn(-1f);
        Finger.Wait(120);
        Assert.Equal(place - 150f, XOf(wheel));
    }

    private static float XOf(ScrollViewImproved row) => MathF.Round(row.scrollView.Object.LocalPosition.X);
}
