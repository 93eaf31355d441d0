/*
 * Drives the card book with a simulated pointer and keyboard and checks what the player then finds
 * in the deck, on the pages and in the tabs. The constructor gives the exhibit 60 frames before it
 * fetches the dialog that the tests work on. A test moves and clicks with Finger, lets frames pass
 * with Wait, and then reads the book, the visible objects or the static fields that tell which
 * card is enlarged. Many waits are short on purpose, so that the next action meets an animation
 * that is still running; changing them can make a test miss its case.
 */
using System.Numerics;
using Faceoff.Engine.Device;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Gallery;
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.MetaMenus;

public class BookTests : ExhibitRun
{
    /// <summary>
    /// The place of the first slot in the deck strip. The origin is the middle of the screen, which
    /// reaches about 683 to either side and 384 up and down.
    /// </summary>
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
        var card = PlaceOf(World.Find(nameof(CardType.Brawl))!);
        Drag(card, new(600f, -318f));
        Assert.Equal(("ACTION CARDS 10/10", true), (book.bannerLabel.Text.ToUpperInvariant(), book.IsInDeck(CardType.Brawl)));
        // The deck is full: an eleventh card is refused with a message, even after a quick drag.
        var refusals = 0;
        using var refusal = NotificationCenter.Hear(NotificationType.ShowNotificationBanner, _ => refusals++);
        Drag(PlaceOf(World.Find(nameof(CardType.PokerFace))!), new(-651f, -282f), framesToRest: 0);
        Assert.Equal((false, 1), (book.IsInDeck(CardType.PokerFace), refusals));
        // The way back: the first card of the full deck, Dirty Trick, is dropped on the page where
        // Brawl was, and nine slots stay in use.
        Drag(FirstOfDeck, card);
        Assert.Equal((false, 9), (book.IsInDeck(CardType.DirtyTrick), book.deckStrip.numberOfSlotsInUse));
    }

    /// <summary>A dragged card is released when its page is turned or the book is closed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_in_the_hand_is_let_go_when_its_page_goes(bool isBookClosed)
    {
        var card = PlaceOf(World.Find(nameof(CardType.Brawl))!);
        // The turn starts before the card is picked up, so the page goes away while the card is
        // already in the hand.
        if (!isBookClosed) Finger.Click(548f, -196f);
        Finger.MoveTo(card.X, card.Y).Press().MoveTo(0f, 0f).Wait(10);
        // Nine cards lie in the deck, and the dragged one is the tenth icon. It must be gone at
        // the end.
        Assert.Equal(10, Icons());
        if (isBookClosed) book.Close();
        Finger.Wait(60).Release().Wait(1);
        // Icons are counted only while they are active in the hierarchy, so the book has to be
        // open again for the second count.
        if (isBookClosed) book.OnShowMsg();
        Finger.Wait(60);
        Assert.Equal(9, Icons());

        int Icons() => World.FindAll<DeckViewerActionCardIcon>().Count(static icon => icon.Object.IsActiveInHierarchy);
    }

    /// <summary>The player still drags the card when the other tab opens, or has just released it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_of_the_deck_lies_in_its_slot_however_soon_another_tab_is_opened(bool isHeld)
    {
        var icon = book.deckStrip.cardSlots[0].dockedCardIcon!.Object;
        var place = icon.Position;
        Finger.MoveTo(FirstOfDeck.X, FirstOfDeck.Y).Press().MoveTo(-300f, -320f).Wait(20);
        // One frame after the release, the card is still on its way back to the slot when the tab
        // changes.
        if (!isHeld) Finger.Release().Wait(1);
        book.SwitchView(CardsViewerDialog.Viewing.Missions);
        // If the card is still held, it is released only here, with the Missions tab open and its
        // own tab gone.
        Finger.Wait(60).Release().Wait(1);
        book.SwitchView(CardsViewerDialog.Viewing.ActionCards);
        Finger.Wait(60);
        Assert.Equal((place, Vector3.One), (icon.Position, icon.LocalScale));
    }

    [Fact]
    public void A_tap_shows_a_card_large_and_the_next_puts_it_back()
    {
        using var film = Film("book-zoom", every: 5);
        var card = PlaceOf(World.Find(nameof(CardType.Snatch))!);
        Finger.Click(card.X, card.Y).Wait(50);
        Assert.NotNull(ZoomableActionCardInViewer.aCardIsZoomed);
        Assert.DoesNotContain("[Y]", book.explanationLabel.Text, StringComparison.Ordinal);
        // The first click puts the large card back, and the second enlarges the card at the same place.
        var next = PlaceOf(World.Find(nameof(CardType.PokerFace))!);
        Finger.Click(next.X, next.Y).Wait(18).Click(next.X, next.Y).Wait(50);
        Assert.Equal(nameof(CardType.PokerFace), ZoomableActionCardInViewer.aCardIsZoomed?.Object.Name);
        Finger.Click(-500f, -100f).Wait(50);
        Assert.Null(ZoomableActionCardInViewer.aCardIsZoomed);
        Finger.Click(FirstOfDeck.X, FirstOfDeck.Y).Wait(50);
        Assert.True(ZoomableActionCardInDeck.zoomingCard);
        // The enlarged card has to be drawn over the dark panel, so its depth must be the greater
        // one. Single also checks that just one such card exists.
        Assert.True(World.FindAll<ZoomableActionCardInDeck>().Single().actionCardView.underlayPanel.Depth > book.dark.Object.Require<UiPanel>().Depth);
        Finger.Click(0f, 0f).Wait(50);
        Assert.False(ZoomableActionCardInDeck.zoomingCard);
    }

    /// <summary>The player clicks the next card while the last one is still returning to its place.</summary>
    [Fact]
    public void Whatever_is_seen_large_has_the_book_dark_behind_it_however_quickly_it_was_clicked()
    {
        var (one, other) = (PlaceOf(World.Find(nameof(CardType.Snatch))!), PlaceOf(World.Find(nameof(CardType.PokerFace))!));
        // The second click on the other card comes 10 to 19 frames after the first, and so at
        // different moments of the first card's return. It may or may not enlarge the card; either
        // is right as long as the dark and the explanation agree with it. The frame count is part
        // of the compared values so that a failure names its case.
        for (var frames = 10; frames < 20; frames++)
        {
            Finger.Click(one.X, one.Y).Wait(50);
            Finger.Click(other.X, other.Y).Wait(frames).Click(other.X, other.Y).Wait(50);
            var isLarge = ZoomableActionCardInViewer.aCardIsZoomed is not null;
            Assert.Equal((frames, isLarge, isLarge), (frames, book.dark.IsShowing, book.explanation.IsShowing));
            // Each round has to begin with no card enlarged, or its first click would only put one
            // back.
            if (isLarge) Finger.Click(0f, 0f).Wait(50);
        }
    }

    [Fact]
    public void Pages_turn()
    {
        using var film = Film("book-turn", every: 4);
        Finger.Click(548f, -196f).Wait(60);
        Assert.Equal("3", book.leftPageNumber.Text);
        // Some of these cards are locked; the others are new.
        var cards = World.FindAll<ZoomableActionCardInViewer>();
        // Both kinds must be on these pages; otherwise the next check would say nothing about one
        // of them.
        Assert.Equal([false, true], cards.Select(static card => card.newTag.IsActive).Distinct().Order());
        Assert.All(cards, static card => Assert.Equal(!card.IsLocked, card.newTag.IsActive));
        // Pulling either corner only 120 units inwards lets the page fall back, so the number
        // stays 3. Pulling the left one past the middle, from -620 to 300, turns back to page 1.
        TakeCorner(from: -620f, to: -500f);
        TakeCorner(from: 560f, to: 440f);
        Assert.Equal("3", book.leftPageNumber.Text);
        TakeCorner(from: -620f, to: 300f);
        Assert.Equal("1", book.leftPageNumber.Text);
        // A pool with too few card views would have logged a warning.
        Assert.Empty(TakeLines(LogLevel.Warning));
        Finger.Click(640f, -140f).Wait(60);
        Assert.Equal(CardsViewerDialog.Viewing.ActionCardsBack, book.currentView);
    }

    /// <summary>The lock rattles while the pointer is on its card. Opening another tab must end this.</summary>
    [Fact]
    public void A_lock_hangs_straight_however_soon_another_tab_is_opened()
    {
        Finger.Click(548f, -196f).Wait(60);
        var card = World.FindAll<ZoomableActionCardInViewer>().First(static card => card.IsLocked);
        var place = PlaceOf(card.Object);
        Finger.MoveTo(place.X, place.Y).Wait(2);
        Assert.NotEqual(Quaternion.Identity, card.lockMovingPart.Object.LocalRotation);
        book.SwitchView(CardsViewerDialog.Viewing.Missions);
        // No frame passes between the switch and this check, so SwitchView itself has to set the
        // lock straight.
        Assert.Equal(Quaternion.Identity, card.lockMovingPart.Object.LocalRotation);
    }

    [Fact]
    public void A_lock_rattles_for_as_long_as_somebody_points_at_its_card_or_pulls_at_it()
    {
        Finger.Click(548f, -196f).Wait(60);
        var card = World.FindAll<ZoomableActionCardInViewer>().First(static card => card.IsLocked);
        var place = PlaceOf(card.Object);
        Finger.MoveTo(place.X, place.Y).Wait(100);
        Assert.NotEqual(Quaternion.Identity, card.lockMovingPart.Object.LocalRotation);
        // The pointer leaves the card with the button held down, which counts as pulling at it:
        // the lock must go on rattling far from the card, and stop at the release without a
        // further frame.
        Finger.Press().MoveTo(0f, 0f).Wait(100);
        Assert.NotEqual(Quaternion.Identity, card.lockMovingPart.Object.LocalRotation);
        Finger.Release();
        Assert.Equal(Quaternion.Identity, card.lockMovingPart.Object.LocalRotation);
    }

    /// <summary>After a page turn, new items grow to their full size. They must reach it even if another tab is opened meanwhile.</summary>
    [Fact]
    public void Nothing_in_the_book_shrinks_however_soon_another_tab_is_opened()
    {
        book.SwitchView(CardsViewerDialog.Viewing.Lore);
        book.OnNextPageMsg();
        // After 32 frames the new hero cards are still growing. The two switches that follow let
        // no frame pass, so the full size must come from the switching and not from the rest of
        // the animation.
        Finger.Wait(32);
        book.SwitchView(CardsViewerDialog.Viewing.Missions);
        book.SwitchView(CardsViewerDialog.Viewing.Lore);
        Assert.All(book.cardsViewerPageManager.Content<HeroCardView>(), static hero => Assert.Equal(Vector3.One, hero.Object.LocalScale));
    }

    [Fact]
    public void A_bill_tells_from_near_what_it_brings()
    {
        book.SwitchView(CardsViewerDialog.Viewing.Achievements);
        Finger.Wait(60);
        using var film = Film("book-bill", every: 5);
        var bill = World.FindAll<AchievementCardView>().First(static bill => bill.Object.IsActiveInHierarchy);
        // A small bill has a description of one line. Enlarged, it also names the reward, and back
        // in its place it must have lost that line again.
        Assert.DoesNotContain('\n', bill.description.Text);
        var place = PlaceOf(bill.Object);
        Finger.Click(place.X, place.Y + 40f).Wait(60);
        Assert.Contains("25 gold", bill.description.Text, StringComparison.Ordinal);
        Finger.Click(0f, 40f).Wait(60);
        Assert.Equal(place, PlaceOf(bill.Object));
        Assert.DoesNotContain('\n', bill.description.Text);
    }

    [Theory]
    [InlineData(CardsViewerDialog.Viewing.Achievements)]
    [InlineData(CardsViewerDialog.Viewing.Missions)]
    public void What_is_done_and_paid_comes_last(CardsViewerDialog.Viewing tab)
    {
        book.SwitchView(tab);
        Finger.Wait(60);
        Assert.DoesNotContain(Bills(), static bill => bill.doneMark.IsActive);
        // The first page holds only bills that are not done. The second must hold exactly one, and
        // that one done.
        book.cardsViewerPageManager.Turn(1);
        Finger.Wait(120);
        Assert.True(Assert.Single(Bills()).doneMark.IsActive);

        // Asks the page manager anew at each call, because the turn replaces what the pages hold.
        IEnumerable<AchievementCardView> Bills() => book.cardsViewerPageManager.Content<AchievementCardView>();
    }

    [Fact]
    public void Of_the_missions_that_are_not_begun_those_of_the_dearest_open_tables_come_first()
    {
        book.SwitchView(CardsViewerDialog.Viewing.Missions);
        var tables = new List<string>();
        for (var page = 0; page < 2; page++)
        {
            // Gives the opened tab, and later the turned page, time to settle before its missions
            // are read.
            Finger.Wait(120);
            // The second part of the location key, between the dots, is the table's number as
            // text.
            tables.AddRange(book.cardsViewerPageManager.Content<MissionCardView>().Select(static mission => mission.location.Key!.Split('.')[1]));
            book.cardsViewerPageManager.Turn(1);
        }

        // Goes to the first 6, from there to the next 1, and takes the five tables after it. For
        // example, 6 1 6 11 11 16 16 gives 6 11 11 16 16.
        Assert.Equal("6 11 11 16 16", string.Join(' ', tables.SkipWhile(static table => table != "6").SkipWhile(static table => table != "1").Skip(1).Take(5)));
    }

    [Fact]
    public void Without_a_mouse_the_arrows_go_from_card_to_card_and_take_one_to_the_deck()
    {
        var keys = World.Machine.Keyboard;
        Finger.MoveTo(0f, 0f);
        // An arrow held for a single frame jumps to a neighbouring card. Left and then right from
        // the middle ends on Poker Face.
        Hold(Key.Left, 1);
        Hold(Key.Right, 1);
        Assert.Equal(nameof(CardType.PokerFace), World.Router.Hovered!.Name);
        // The space bar stands in for the mouse button: it stays down while the arrow moves the
        // pointer, so the card is dragged along, and letting it go drops the card.
        keys.Press(Key.Space);
        Finger.Wait(2);
        keys.Press(Key.Down);
        while (World.Machine.Pointer.Position.Y > 70f) Finger.Wait();
        keys.Release(Key.Down);
        Finger.Wait(30);
        keys.Release(Key.Space);
        Finger.Wait(80);
        Assert.True(book.IsInDeck(CardType.PokerFace));

        void Hold(Key key, int frames)
        {
            keys.Press(key);
            Finger.Wait(frames);
            keys.Release(key);
            Finger.Wait(2);
        }
    }

    [Fact]
    public void However_wildly_somebody_drags_and_taps_the_deck_stays_one_and_nothing_gets_stuck()
    {
        Interface.Get<ModalDialog>();
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), new RefusingAccounts());
        // The fixed seed repeats the same gestures in every run, so a failure can be reproduced.
        var dice = new SeededRandom(1);
        var isPressed = false;
        for (var step = 0; step < 10_000; step++)
        {
            // A random click can close the book, and the rest of the steps would then miss it.
            if (!book.Object.IsActive) book.OnShowMsg();
            if (dice.Next(3) == 0)
            {
                // One step in three presses or releases, in turn, and the others move the pointer.
                // The flag keeps the two alternating and tells after the loop whether the button
                // is still down.
                isPressed = !isPressed;
                if (isPressed) Finger.Press();
                else Finger.Release();
            }
            else
            {
                var place = AnyPlace(dice);
                Finger.MoveTo(place.X, place.Y);
            }

            Finger.Wait(dice.Next(20));
        }

        if (isPressed) Finger.Release();
        Finger.Wait(120);
        if (!book.Object.IsActive) book.OnShowMsg();
        // Clicks at the edge of the screen put back anything that is still enlarged.
        for (var i = 0; i < 3; i++) Finger.Click(-680f, 380f).Wait(60);
        // A message lying over the book would be the current dialog in the check below, which
        // expects the book.
        if (Dialog.CurrentDialog is ModalDialog message) message.OnCloseClickedButtonMsg();
        Finger.Wait(60);
        book.SwitchView(CardsViewerDialog.Viewing.ActionCards);
        Finger.Wait(60);
        Assert.Equal((book, null, false), (Dialog.CurrentDialog, ZoomableActionCardInViewer.aCardIsZoomed, ZoomableActionCardInDeck.zoomingCard));
        // An icon left lying about, or a slot counted as used without a visible card, would make
        // these numbers differ.
        Assert.Equal(book.deckStrip.numberOfSlotsInUse, World.FindAll<DeckViewerActionCardIcon>().Count(static icon => icon.Object.IsActiveInHierarchy));

        // Fills the deck up from the visible page, because the check after closing expects the
        // maximum number of cards. The array fixes the list before the drags begin to change the
        // book.
        foreach (var card in World.FindAll<ZoomableActionCardInViewer>().Where(static card => card.CanBeDraggedInEditor && card.Object.IsActiveInHierarchy).ToArray())
        {
            if (!book.deckViewer.DeckIsFull) Drag(PlaceOf(card.Object), FirstOfDeck);
        }

        book.OnCloseButtonMsg();
        Finger.Wait(60);
        Assert.False(book.Object.IsActive);
        // Distinct makes a card that is in the deck twice count once, so the total would fall
        // short.
        Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK, PlayerData.customCardsDeck.Distinct().Count());
        Assert.Subset(PlayerData.UnlockedCards.ToHashSet(), PlayerData.customCardsDeck.ToHashSet());
        // The test's service refuses all requests and has no prices.
        Assert.All(TakeLines(LogLevel.Error), static line => Assert.Matches("^(Failed|Could not find currency)", line));
    }

    /// <summary>
    /// Pulls a page corner sideways in small steps and waits until the page has fallen back or
    /// turned. Whether it turns depends on how far the corner is taken.
    /// </summary>
    private void TakeCorner(float from, float to)
    {
        Finger.MoveTo(from, 320f).Press();
        for (var part = 0f; part <= 1f; part += 0.05f) Finger.MoveTo(float.Lerp(from, to, part), 300f);
        Finger.Release().Wait(50);
    }

    /// <summary>Returns a random place: often that of something clickable, or one on the deck strip.</summary>
    private Vector2 AnyPlace(Random dice)
    {
        var things = World.FindAll<BoxCollider>();
        // A quarter of the places are anywhere on the screen, a quarter on the height of the deck
        // strip, and half on an object with a collider. The upper bounds are exclusive, so X
        // reaches 682.
        return dice.Next(4) switch
        {
            0 => new(dice.Next(-682, 683), dice.Next(-384, 385)),
            1 => FirstOfDeck with { X = dice.Next(-682, 683) },
            _ => PlaceOf(things[dice.Next(things.Count)].Object),
        };
    }

    /// <summary>
    /// Moves in steps of a twentieth of the way, as a hand would, instead of jumping. The card
    /// rests at its goal for framesToRest frames before the release, and 80 more let it land.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to, int framesToRest = 20)
    {
        Finger.MoveTo(from.X, from.Y).Press();
        for (var part = 0.05f; part <= 1f; part += 0.05f) Finger.MoveTo(float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part));
        Finger.Wait(framesToRest).Release().Wait(80);
    }
}
