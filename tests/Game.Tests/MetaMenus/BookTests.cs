using System.Numerics;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class BookTests : ExhibitRun
{
    private static readonly Vector2 FirstOfDeck = new(-585f, -310f);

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
        var card = PlaceOf(World.Find(nameof(CardType.StickUp))!);
        Drag(card, new(600f, -318f));
        Assert.Equal(("ACTION CARDS 10/10", true), (book.bannerLabel.Text.ToUpperInvariant(), book.IsInDeck(CardType.StickUp)));
        Drag(FirstOfDeck, card);
        Assert.Equal((false, 9), (book.IsInDeck(CardType.DirtyTrick), book.deckStrip.numberOfSlotsInUse));
    }

    [Fact]
    public void A_tap_shows_a_card_large_and_the_next_puts_it_back()
    {
        using var film = Film("book-zoom", every: 5);
        var card = PlaceOf(World.Find(nameof(CardType.StickUp))!);
        Finger.Click(card.X, card.Y).Wait(50);
        Assert.NotNull(ZoomableActionCardInViewer.aCardIsZoomed);
        Finger.Click(-500f, -100f).Wait(50);
        Assert.Null(ZoomableActionCardInViewer.aCardIsZoomed);
        Finger.Click(FirstOfDeck.X, FirstOfDeck.Y).Wait(50);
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

    private void Drag(Vector2 from, Vector2 to)
    {
        Finger.MoveTo(from.X, from.Y).Press();
        for (var part = 0.05f; part <= 1f; part += 0.05f) Finger.MoveTo(float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part));
        Finger.Wait(20).Release().Wait(80);
    }
}
