/*
 * Clicks through the accordion exhibit and checks which drawers are open and where their headers
 * lie. Both are read as short strings, OpenDrawers and HeaderPlaces, so that one comparison covers
 * the whole accordion. The last test uses the exhibit's scroll view instead.
 */
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.UiToolkit;

public class AccordionTests : ExhibitRun
{
    private readonly UIAccordion accordion;

    public AccordionTests()
        : base(new UIAccordionExample()) => accordion = World.Find<UIAccordion>()!;

    /// <summary>
    /// One digit per drawer from first to last, 1 for open: "010" means that just the second is
    /// open.
    /// </summary>
    private string OpenDrawers => string.Concat(accordion.accordionInfo.Select(static info => info.accordionDrawer.IsOpen ? '1' : '0'));

    private string HeaderPlaces => string.Join(' ', accordion.accordionInfo.Select(static info => MathF.Round(PlaceOf(info.openButton.Object).Y)));

    [Fact]
    public void A_drawer_opens_where_it_was_pressed_and_the_rest_makes_room()
    {
        using var film = Film("accordion", every: 6);
        // Closed drawers have no height but keep their gaps. Headers therefore lie 64 + 2 * 4 = 72
        // apart, as from 251 to 179.
        Assert.Equal((3 * 64f + 5 * 4f, "251 179 107"), (accordion.Height, HeaderPlaces));

        Finger.Click(-260f, 248f).Wait(15);
        Finger.Click(-260f, 248f);
        Finger.Wait(30);
        // The second click, 15 frames after the first, must not shut the drawer again. The open
        // drawer pushes the headers below it down by 192: 179 to -13 and 107 to -85.
        Assert.Equal(("100", "251 -13 -85"), (OpenDrawers, HeaderPlaces));

        // This drawer is longer than the window. Its header must still be in view.
        Finger.Click(-260f, -16f).Wait(60);
        Assert.Equal("010", OpenDrawers);
        Assert.InRange(PlaceOf(accordion.accordionInfo[1].openButton.Object).Y, 0f, 280f);
        // Open on a drawer that is already open closes it.
        accordion.Open(1, immediate: false);
        Finger.Wait(60);
        Assert.Equal(("000", "251 179 107"), (OpenDrawers, HeaderPlaces));
    }

    [Fact]
    public void It_is_closed_the_next_time_it_is_shown()
    {
        Finger.Click(-260f, 248f).Wait(15);
        accordion.Object.IsActive = false;
        Finger.Wait(5);
        accordion.Object.IsActive = true;
        Finger.Wait(5);
        Assert.Equal(("000", "251 179 107"), (OpenDrawers, HeaderPlaces));
        Finger.Click(-260f, 248f).Wait(5);
        Assert.Equal("100", OpenDrawers);
    }

    [Fact]
    public void What_is_clicked_comes_to_the_middle_as_far_as_the_row_reaches()
    {
        using var film = Film("center-on-click", every: 6);
        var row = World.Find<ScrollViewImproved>()!.scrollView;
        Finger.Click(500f, 0f).Wait(60);
        Assert.Equal(-140f, row.Object.LocalPosition.X, 1f);
        Finger.Click(200f, 0f).Wait(60);
        Assert.Equal(0f, row.Object.LocalPosition.X, 1f);
    }
}
