using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class BookTests : ExhibitRun
{
    private readonly CardsViewerDialog book;

    public BookTests()
        : base(new Book())
    {
        Finger.Wait(60);
        book = Interface.Get<CardsViewerDialog>();
    }

    [Fact]
    public void A_card_goes_into_the_deck_and_out_again()
    {
        using var film = Film("book-drag", every: 5);
        Drag(275f, 180f, 600f, -318f);
        Assert.Equal(("ACTION CARDS 10/10", true), (book.bannerLabel.Text.ToUpperInvariant(), book.IsInDeck(CardType.StickUp)));
        Drag(-585f, -310f, 0f, 100f);
        Assert.Equal((false, 9), (book.IsInDeck(CardType.DirtyTrick), book.deckStrip.numberOfSlotsInUse));
    }

    [Fact]
    public void A_tap_shows_a_card_large_and_the_next_puts_it_back()
    {
        using var film = Film("book-zoom", every: 5);
        Finger.Click(275f, 180f).Wait(50);
        Assert.True(ZoomableActionCardInViewer.aCardIsZoomed is not null);
        Finger.Click(-500f, -100f).Wait(50);
        Assert.Null(ZoomableActionCardInViewer.aCardIsZoomed);
        Finger.Click(-585f, -310f).Wait(50);
        Assert.True(ZoomableActionCardInDeck.zoomingCard);
        Finger.Click(0f, 0f).Wait(50);
        Assert.False(ZoomableActionCardInDeck.zoomingCard);
    }

    [Fact]
    public void Pages_turn()
    {
        using var film = Film("book-turn", every: 4);
        Finger.Click(548f, -196f).Wait(60);
        Assert.Equal("3", book.leftPageNumber.Text);
        Finger.MoveTo(-620f, 320f).Press();
        for (var x = -600f; x < 300f; x += 40f) Finger.MoveTo(x, 300f);
        Finger.Release().Wait(50);
        Assert.Equal("1", book.leftPageNumber.Text);
        Finger.Click(640f, -140f).Wait(60);
        Assert.Equal(CardsViewerDialog.Viewing.ActionCardsBack, book.currentView);
    }

    private void Drag(float x, float y, float toX, float toY)
    {
        Finger.MoveTo(x, y).Press();
        for (var part = 0.05f; part <= 1f; part += 0.05f) Finger.MoveTo(float.Lerp(x, toX, part), float.Lerp(y, toY, part));
        Finger.Wait(20).Release().Wait(80);
    }
}
