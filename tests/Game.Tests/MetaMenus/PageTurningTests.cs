/*
 * Drags the corner of a page with a simulated pointer and checks which way the page falls on
 * release. The second test also looks at the page's pieces after each sweep, then folds the page
 * back from code and counts the callbacks.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class PageTurningTests() : ExhibitRun(new Pages())
{
    private PageTurning Page => World.Find<PageTurning>()!;

    [Fact]
    public void A_page_follows_the_pointer_and_falls_to_the_nearer_side()
    {
        using var film = Film("page", every: 4);
        Finger.Wait(40);
        Assert.True(Page is { isFolded: true, isTurningPage: false });
        Finger.MoveTo(440f, 240f).Press();
        // Eighteen steps, from 420 down to -260, so the release happens on the far side.
        for (var x = 420f; x > -300f; x -= 40f) Finger.MoveTo(x, 200f);
        Finger.Release().Wait(30);
        Assert.False(Page.isFolded);
    }

    [Fact]
    public void However_the_corner_is_swept_about_the_paper_stays_whole_and_lies_flat_in_the_end()
    {
        Finger.Wait(40).MoveTo(440f, 240f).Press();
        var pieces = new List<SceneObject>();
        Gather(Page.Object);
        // Drag the corner sideways, straight down, back to its place, and far beyond the page.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(300f, 300f), (500f, 100f), (500f, 300f), (-680f, 380f), (0f, -380f), (680f, 0f), (250f, 0f), (500f, 300f)])
        {
            Finger.MoveTo(x, y).Wait(2);
            // One NaN or infinite coordinate spoils the whole sum, so a single check covers
            // position and rotation.
            Assert.All(pieces, static piece => Assert.True(float.IsFinite(piece.Position.LengthSquared() + piece.Rotation.LengthSquared())));
        }

        Finger.Release().Wait(40);
        Assert.Equal((false, Vector3.Zero), (Page.isFolded, Page.front.Picture.LocalPosition));

        var opened = 0;
        Page.InitPageFolding(() => opened++);
        Finger.Wait(25);
        // The callback must wait for the fold: none after 25 frames, exactly one after 35.
        Assert.Equal(0, opened);
        Finger.Wait(10);
        Assert.Equal((1, true), (opened, Page.isFolded));

        void Gather(SceneObject piece)
        {
            pieces.Add(piece);
            foreach (var child in piece.Children) Gather(child);
        }
    }
}
