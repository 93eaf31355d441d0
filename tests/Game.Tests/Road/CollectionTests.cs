/*
 * Plays through the collection book: the deck, achievements, missions, heroes and locked cards. A
 * new player's deck lacks one card, and dragging BullsEye to the free place of the strip completes
 * it, which several tests need before the book closes without a message. Start's argument delays
 * the service's answers, and tests about late answers choose it so that the player can act first.
 * StartAgain and CloseWindowAndStart check what was really saved. The fixed waits let the book's
 * movements finish, except where a test acts during them on purpose.
 */
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The collection book as the player opens it from the menu.</summary>
public class CollectionTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void The_deck_in_the_book_is_dealt_at_the_next_table_also_on_another_machine()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        Wait(1.5);
        Look("book");
        // The deck still lacks a card, so closing brings a message instead of the menu.
        Tap("closeButton");
        Until(() => CanTap("button.ok"), "The message that a card is missing");
        Wait(0.5);
        Look("book-incomplete");
        Tap("button.ok");
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(2);
        Look("book-complete");
        Tap("closeButton");
        // The closing book may still show its tabs for a moment.
        TapIfThere(nameof(CardsViewerDialog.Viewing.Achievements));
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
        AssertInMenu();
        // A copy, as the deck is compared again after the restart, when PlayerData has been loaded
        // anew.
        byte[] deck = [.. PlayerData.customCardsDeck];
        Assert.Equal((GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK, (byte)CardType.BullsEye), (deck.Length, deck[^1]));

        StartAgain();
        // The account is the same, but nothing else is left of the first machine.
        foreach (var file in Directory.GetFiles(DataFolder)) File.Delete(file);
        Start(0);
        TapSplash();
        GoToTable("Min");
        // Sorted and without repeats, because only the choice of cards matters here, not the order
        // in which they come or how often.
        Assert.Equal(deck.Order(), GameController.Instance.LocalPlayer.GetState().ActionCardsToCome.Distinct().Order());
    }

    /// <summary>The service may answer at any moment, and its answer can open a message.</summary>
    [Fact]
    public void The_book_closes_although_a_message_comes_up_under_the_finger()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        Wait(1.5);
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(2);
        // The button is pressed, the message opens during the next step, and only then is the
        // finger lifted. The button isn't tapped again, so this one press must close the book once
        // the message is gone.
        Press(Find("closeButton"));
        ModalDialogInfo.Tell("levelUp", "text");
        Step();
        World.Machine.Pointer.Release();
        Wait(1);
        Tap("button.ok");
        Wait(2);
        AssertInMenu();
    }

    [Fact]
    public void What_the_player_has_achieved_is_paid_in_the_book_and_a_mission_begins_there()
    {
        Start(0.2);
        EnterMenu("Jo");
        var goals = AchievementsAndMissionsManager.Instance;
        // 12,000 chips are enough for the goal of 10,000.
        goals.WinChips(12_000);
        var prize = goals.achievements.GetData("achievement_winChips_10000")!;
        Tap("collection");
        Tap(nameof(CardsViewerDialog.Viewing.Achievements));
        Until(() => prize.isEarned, "The server counting the chips while the book is open");
        Wait(1);
        Look("book-achievements");
        Tap("achievement.claim");
        // Taps once more if the button is still there while the pay is on its way. The button must
        // be gone in the end either way.
        TapIfThere("achievement.claim");
        Until(() => prize.isClaimed, "The pay");
        Wait(1);
        Look("book-claimed");
        Assert.False(CanTap("achievement.claim"));

        // The book must show first the chosen mission, then those that are begun.
        var (chosen, begun) = (goals.missions.GetDataAt(30), goals.missions.GetDataAt(20));
        // The chosen mission stands at 30 and the begun one at 20, so the plain order of the data
        // would show them the other way round.
        goals.missions.SelectMissionToStart(chosen);
        begun.progress = 1;
        Tap(nameof(CardsViewerDialog.Viewing.Missions));
        Wait(1);
        Look("book-missions-begun");
        var bills = Interface.Get<CardsViewerDialog>().cardsViewerPageManager.Content<MissionCardView>().Take(2).Select(static bill => bill.location.Key);
        Assert.Equal([$"tables.{chosen.tableNumber}.name", $"tables.{begun.tableNumber}.name"], bills);
        Tap("mission.start");
        Wait(1);
        Look("book-missions");
        // Back to the cards, to fill the free place. Otherwise the book would answer the close
        // button with the message about the missing card.
        Tap(nameof(CardsViewerDialog.Viewing.ActionCards));
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(1);
        Tap("closeButton");
        Until(() => goals.missions.CurrentMission is not null, "The mission");
        Until(() => CanTap("Play"), "The main menu");
        // Only the code is kept, since the restart loads the missions anew.
        var mission = goals.missions.CurrentMission!.shortCode;
        StartAgain();
        Start(0);
        Until(() => IsLoaded, "The account loading");
        Assert.Equal(mission, AchievementsAndMissionsManager.Instance.missions.CurrentMission?.shortCode);
    }

    /// <summary>The reward is paid only after the player has changed the book's tab and come back. The CLAIM button must then disappear.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_goal_that_is_paid_while_the_player_looks_elsewhere_is_not_claimed_again(bool isBookCovered)
    {
        // A delay of 1 leaves time to change tabs twice before the pay arrives.
        Start(1);
        EnterMenu("Jo");
        var goals = AchievementsAndMissionsManager.Instance;
        goals.WinChips(12_000);
        var prize = goals.achievements.GetData("achievement_winChips_10000")!;
        Tap("collection");
        Until(() => prize.isEarned, "The server counting the chips");
        Tap(nameof(CardsViewerDialog.Viewing.Achievements));
        Tap("achievement.claim");
        Tap(nameof(CardsViewerDialog.Viewing.Missions));
        Tap(nameof(CardsViewerDialog.Viewing.Achievements));
        // Makes sure that the pay is still on its way. If it had already come, the rest would test
        // nothing.
        Assert.False(prize.isClaimed);
        var book = Interface.Get<CardsViewerDialog>().ScreenBase;
        // In the covered case, the pay arrives while the book is hidden, so the button must be
        // brought up to date when the book shows again.
        if (isBookCovered) book.Hide();
        Until(() => prize.isClaimed, "The pay");
        book.Show();
        Wait(1);
        Assert.False(CanTap("achievement.claim"));
    }

    [Fact]
    public void A_card_that_is_taken_before_the_belt_is_there_can_be_taken_again()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        // Much shorter than the 1.5 that other tests wait, so that the card is taken before the
        // belt has arrived. The card must return to its place for the second drag to work.
        Wait(0.2);
        DragToMiddle(World.Find("BullsEye")!);
        Wait(1);
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Assert.True(Interface.Get<CardsViewerDialog>().IsInDeck(CardType.BullsEye));
    }

    /// <summary>While the book closes, its cards can still be tapped for a moment.</summary>
    [Fact]
    public void Whoever_taps_a_card_of_the_book_as_that_leaves_finds_the_menu_behind_it()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        Wait(1.5);
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(1);
        // The card is looked up before the book closes, so that the tap goes to this very object
        // while the book is leaving.
        var card = World.Find(nameof(CardType.StickUp))!;
        Tap("closeButton");
        Tap(card);
        Until(() => CanTap("Play"), "The main menu");
    }

    [Fact]
    public void What_was_chosen_in_the_book_counts_although_the_game_is_closed_with_it_open()
    {
        Start(0);
        EnterMenu("Jo");
        // The saved deck, still one card short, for comparison after both restarts.
        byte[] deck = [.. PlayerData.customCardsDeck];
        Tap("collection");
        Tap(nameof(CardsViewerDialog.Viewing.Missions));
        Tap("mission.start");
        var mission = AchievementsAndMissionsManager.Instance.missions.Chosen!.shortCode;
        Tap(nameof(CardsViewerDialog.Viewing.ActionCardsBack));
        Wait(1);
        // The last of the backs on offer, which the assertion after the restart expects to be
        // Alpha.
        Tap(Interface.Get<CardsViewerDialog>().cardsViewerPageManager.Content<ActionCardViewBackSelector>().Last().Object);
        CloseWindowAndStart();
        // The deck in the book lacks a card, so it wasn't saved.
        Assert.Equal(deck, PlayerData.customCardsDeck);
        Assert.Equal((mission, nameof(ActionCardsCustomBack.Type.Alpha)), (AchievementsAndMissionsManager.Instance.missions.CurrentMission?.shortCode, PlayerData.ActionCardBack));

        Tap("collection");
        Wait(1.5);
        Drag("BullsEye", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        CloseWindowAndStart();
        // Now the deck was complete when the window closed, so it was saved, with the new card
        // after the old ones.
        Assert.Equal([.. deck, (byte)CardType.BullsEye], PlayerData.customCardsDeck);
    }

    [Fact]
    public void A_hero_can_be_hired_by_whoever_reads_about_him()
    {
        Start(0.2);
        EnterMenu("Jo");
        var gold = PlayerData.currency.gold!;
        gold.TryModifyVisualAndServer(5000);
        // Waits until the service has the gold as well, because the purchase is settled there and
        // not only on the screen.
        Until(() => gold.serverCachedVal >= 5000, "The gold");
        Tap("collection");
        Tap(nameof(CardsViewerDialog.Viewing.Lore));
        Wait(1);
        while (!CanTap("buyHero")) Turn();
        Look("book-hero");
        // A snapshot, since the list itself grows when the hero is hired.
        var hired = PlayerData.boughtHeroes.ToArray();
        Tap("buyHero");
        // Confirms the purchase. The second button.ok, after the hero has come, closes the news of
        // it.
        Tap("button.ok");
        Until(() => PlayerData.boughtHeroes.Count > hired.Length, "Hiring the hero");
        Tap("button.ok");
        Wait(1);
        Look("book-hired");
        // The newest hero is last in the list, and his name is also that of his page in the book.
        var hero = ((Hero)PlayerData.boughtHeroes[^1]).ToString();
        var pages = Interface.Get<CardsViewerDialog>().cardsViewerPageManager.Content<HeroCardView>();
        Assert.False(pages.Single(page => page.Object.Name == hero).buttonBuyHero.Object.IsActive);
        Assert.True(gold.visualVal < 5000);
        // The service counts the hero towards the goal on its own, so this may come after the
        // purchase.
        Until(() => AchievementsAndMissionsManager.Instance.achievements.GetData("achievement_ownHeroes_1")!.progress == 1, "The hero's counting towards a goal");

        void Turn()
        {
            Interface.Get<CardsViewerDialog>().OnNextPageMsg();
            Wait(1);
        }
    }

    [Fact]
    public void A_card_that_is_locked_can_be_bought_by_whoever_looks_closely()
    {
        Start(0.2);
        EnterMenu("Jo");
        PlayerData.currency.gold!.TryModifyVisualAndServer(5000);
        Tap("collection");
        Wait(1.5);
        Tap("StickUp");
        Wait(1);
        Look("book-offer");
        Tap("actionCardPurchaseButton");
        Until(() => CanTap("buyCard.yes"), "The question");
        Wait(0.5);
        Look("book-question");
        // The Enter key must not answer the question, for the next line still has to find its
        // button.
        Strike(Key.Enter);
        Tap("buyCard.yes");
        Until(() => PlayerData.unlockCardsManager.Contains(CardType.StickUp), "Getting the card");
        Wait(2);
        Look("book-bought");
        Drag("StickUp", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Wait(1);
        Assert.True(Interface.Get<CardsViewerDialog>().IsInDeck(CardType.StickUp));
    }

    /// <summary>After a lost connection, the card still looks locked until the service answers the first purchase.</summary>
    [Fact]
    public void Whoever_is_asked_for_the_price_of_a_card_that_has_just_come_need_not_answer()
    {
        // The long delay keeps the first purchase unanswered while the card is ordered a second
        // time.
        Start(4);
        EnterMenu("Jo");
        PlayerData.currency.gold!.TryModifyVisualAndServer(5000);
        // The account starts with 150 gold, so 5,000 more make 5,150.
        Until(static () => PlayerData.currency.gold.serverCachedVal == 5150, "The gold");
        Tap("collection");
        Wait(1.5);
        Order();
        Tap("buyCard.yes");
        // Losing the connection makes the card look locked again, which lets the player order it
        // twice.
        ConnectivityPollManager.Instance.HasInternet = false;
        Order();
        Assert.NotNull(Message);
        Until(static () => PlayerData.unlockCardsManager.Contains(CardType.StickUp), "Getting the card");
        Wait(1);
        // The second question was left unanswered. It must disappear by itself once the first
        // purchase has brought the card.
        Assert.Null(Message);

        void Order()
        {
            Tap("StickUp");
            Tap("actionCardPurchaseButton");
            Until(() => CanTap("buyCard.yes"), "The question");
        }
    }

    /// <summary>The open book still shows the new card as locked, with a price.</summary>
    [Fact]
    public void A_card_that_a_new_level_brings_while_the_book_is_open_costs_nothing()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("collection");
        Wait(1.5);
        PlayerData.LevelIncriment(1, saveNow: false);
        // Unlocks the card behind the open book, which isn't told to redraw.
        PlayerData.unlockCardsManager.UnlockCardsByLevel();
        Tap("Snatch");
        // No question is answered after this tap, and yet the card must then go into the deck.
        Tap("actionCardPurchaseButton");
        Wait(1);
        Drag("Snatch", Interface.Get<CardsViewerDialog>().deckStrip.freePlaceSprite.Object);
        Assert.True(Interface.Get<CardsViewerDialog>().IsInDeck(CardType.Snatch));
    }
}
