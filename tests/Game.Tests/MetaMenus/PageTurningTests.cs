using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class PageTurningTests() : ExhibitRun(new Pages())
{
    private PageTurning Page => FindAll<PageTurning>()[0];

    [Fact]
    public void A_page_follows_the_pointer_and_falls_to_the_nearer_side()
    {
        using var film = Film("page", every: 4);
        Finger.Wait(40);
        Assert.True(Page is { isFolded: true, isTurningPage: false });
        Finger.MoveTo(440f, 240f).Press();
        for (var x = 420f; x > -300f; x -= 40f) Finger.MoveTo(x, 200f);
        Finger.Release().Wait(30);
        Assert.False(Page.isFolded);
    }
}
