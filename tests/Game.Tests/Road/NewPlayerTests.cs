/*
 * Leads new players through the offer of lessons, the choice of a hero and a name, the first table
 * and the tour of the deck, and checks that this guide goes on in the right place after restarts,
 * detours and shortcuts. Answer and Follow do most of the tapping: both wait for a button, and
 * Follow also fails if another of the listed buttons can be tapped. Tests that begin further on
 * set the progress flags in PlayerData, save them and restart, because the guide reads its place
 * from the account. The order of the steps in each test is the order in which the guide must ask
 * for them.
 */
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The first steps of new players, who can only tap what the dealer shows them.</summary>
public sealed class NewPlayerTests(House house) : LocalRoadRun(house)
{
    /// <summary>
    /// The buttons that must be out of reach while the guide asks for something else. One that is
    /// missing from this list goes unchecked.
    /// </summary>
    private static readonly string[] Buttons =
    [
        "Play", "collection", "heroes", "shop", "leaderboards", "settingsButton", "heroSelectionButton", "cashGame", "tournament", "backButton",
        "Min", "Mid", "Max", "closeButton", "Achievements",
    ];

    protected override bool IsNewPlayer => true;

    private static CardsViewerDialog Book => Interface.Get<CardsViewerDialog>();

    [Fact]
    public void A_new_player_is_led_to_the_first_table_and_through_the_deck()
    {
        Start(0.1);
        TapSplash();
        LeaveLessons();
        ChooseHero();
        GiveName();
        foreach (var button in (string[])["Play", "cashGame", "Min"]) Follow(button);
        DozeOff();

        // Copied after the table and before the tour, so that the comparison at the end shows the
        // effect of the tour alone.
        var deck = PlayerData.customCardsDeck.ToArray();
        Answer("ftue.deckTutorial.okButton");
        Follow("collection");
        AddCard();
        Answer("button");
        Follow("Achievements");
        Wait(1);
        Look("guide-end");
        // The tour adds exactly one card, at the end, and leaves the others in their order.
        Assert.Equal([.. deck, (byte)CardType.BullsEye], PlayerData.customCardsDeck);
        Tap("closeButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();

        // Once completed, the guide must not return. The wait after the restart gives a late
        // message time to show up.
        Restart();
        Until(() => CanTap("Play") && CanTap("collection"), "The main menu");
        Wait(3);
        AssertInMenu();
    }

    /// <summary>The account may load long after the tap, and the offer of lessons opens even later.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6)]
    public void Nobody_gets_past_the_offer_of_lessons(double delay)
    {
        Start(delay);
        TapSplash();
        // The condition is tested again and again while the game runs, so a button that is within
        // reach only briefly before the offer is caught as well.
        Until(
            () =>
            {
                // Must come first: once the offer is open, the settings button may be tapped, and
                // the check below would fail.
                if (CanTap("ftue.firstLaunch.yes")) return true;
                Assert.DoesNotContain(Buttons, CanTap);
                return false;
            },
            "The offer of lessons");
    }

    /// <summary>While the offer of lessons closes, the settings button can still be tapped.</summary>
    [Fact]
    public void Settings_that_open_as_the_first_hand_comes_close_before_it()
    {
        Start(0);
        TapSplash();
        Until(() => CanTap("ftue.firstLaunch.no"), "The offer of lessons");
        Wait(1);
        // No wait stands between the two taps, so that the second one comes while the offer is
        // still closing.
        TapIfThere("ftue.firstLaunch.no");
        TapIfThere("settingsButton");
        // Shows that the settings were tapped before the quick hand began. Otherwise the test
        // would miss its case.
        Assert.False(FTUEManager.IsInTutorial);
        Until(static () => FTUEManager.IsInTutorial, "The quick hand");
        Wait(1);
        Assert.Null(Dialog.CurrentDialog);
        // The lesson ends in this way, too.
        GameController.Instance.LeaveTable();
        // After the quick hand, the guide goes on with the hero, just as it does after the
        // lessons.
        Follow("heroSelectionButton");
    }

    /// <summary>
    /// The first half registers an account from the settings, and the second half logs in to it on
    /// another machine. The progress saved in between is what the second machine must receive.
    /// </summary>
    [Fact]
    public void Whoever_has_an_account_says_so_before_the_first_lesson_and_needs_none()
    {
        Start(0);
        OpenSettings();
        OpenDrawer("game");
        // Behind the settings, the player is still asked whether to take lessons. So the settings must not offer any.
        Assert.False(CanTap("settings.tutorials"));
        Tap("language_IT");
        OpenDrawer("profile");
        Tap("settings.connect");
        Tap("loginOrRegister.button.register");
        Wait(0.5);
        Write("jo of the west");
        Strike(Key.Enter);
        GivePassword("password", "confirmation");
        GiveName();
        Until(() => CanTap("profile"), "The settings coming back");
        Wait(1);
        Tap("closeButton");
        Until(() => Says("ftue.firstLaunch.text"), "The question coming back");
        Wait(1);
        Look("first-question");
        // Marks the three parts of the guide as done. With the hero chosen below, the account then
        // has nothing left to be guided through.
        PlayerData.FTUE_HasCompletedIntroTutorials = PlayerData.FTUE_HasBeenGuidedToFirstGame = PlayerData.FTUE_HasCompletedDeckTutorial = true;
        // Takes the last hero below MAX that is free this week, since a locked one wouldn't be
        // set. If none were free, Last would throw.
        MenuManager.Instance.heroBustManager.SetFavoriteHeroIfNotLocked((Hero)Enumerable.Range(0, (int)Hero.MAX).Last(HeroBustManager.IsFreeWeeklyHero));
        PlayerData.shouldSavePlayerData!.InstantSave();
        Wait(1);

        // Both steps are needed to look like a stranger: the local settings are gone, and the
        // service, which finds accounts by the machine's name, doesn't know the new one.
        HxPrefs.Instance.DeleteAll();
        MachineName = "another machine";
        StartAgain();
        Start(0);
        OpenSettings();
        OpenDrawer("profile");
        Tap("settings.connect");
        Tap("loginOrRegister.button.login");
        Wait(0.6);
        Write("jo of the west", "username");
        GivePassword("password");
        // The name can only come from the account, so it shows that the login has replaced the
        // local player.
        Until(static () => PlayerData.LastNameUsed == "Jo", "The account");
        Wait(1);
        OpenDrawer("game");
        // The counterpart of the check before registration: with the intro completed, the settings
        // do offer lessons.
        Assert.True(CanTap("settings.tutorials"));
        Tap("closeButton");
        Until(() => CanTap("Play") && CanTap("collection"), "The main menu");
        Wait(2);
        Look("straight-to-menu");
        AssertInMenu();
    }

    /// <summary>
    /// Each restart interrupts the guide at another step, and the call after it states where the
    /// guide must resume. Answers that were given are kept, while the way through the menus starts
    /// again at Play.
    /// </summary>
    [Fact]
    public void Whoever_is_thrown_out_anywhere_goes_on_there()
    {
        Start(0);
        TapSplash();
        Until(() => CanTap("ftue.firstLaunch.yes"), "The offer of lessons");
        Restart();
        // The offer was not answered before the restart, so it comes again.
        Answer("ftue.firstLaunch.no");
        Until(() => FTUEManager.IsInTutorial, "The quick hand");
        Wait(2);
        // The quick hand can't be left by the button, unlike the lessons in LeaveLessons.
        Assert.False(CanTap("leaveTableButton"));
        // A lesson ends in this way, too.
        GameController.Instance.LeaveTable();
        Until(() => CanTap("heroSelectionButton"), "The question for the hero");
        Restart();
        Follow("heroSelectionButton");
        Restart();
        ChooseHero();
        Until(() => CanTap("button.ok"), "The question for the name");
        // The hero is settled by now, so only the name is asked for after this restart.
        Restart();
        GiveName();
        Follow("Play");
        Restart();
        Follow("Play");
        Follow("cashGame");
        Restart();
        Follow("Play");
        Follow("cashGame");
        // Makes the rooms unreachable for a single attempt. After the player cancels, the guide
        // must begin at Play again, without a restart.
        Rooms.IsGone = true;
        Follow("Min");
        Until(() => CanTap("button.retry"), "The question whether to try again");
        Tap("button.cancel");
        Rooms.IsGone = false;
        foreach (var button in (string[])["Play", "cashGame", "Min"]) Follow(button);
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Wait(3);
        Restart();
        // After a restart at the table, a box has to be confirmed before the tour of the deck is
        // offered.
        Answer("button.ok");
        Answer("ftue.deckTutorial.okButton");
        Follow("collection");
        Restart();
        Answer("ftue.deckTutorial.okButton");
        Until(() => CanTap("collection"), "The book");
        Wait(2.5);
        // A short stroke of Enter on the card must not prevent the drag by keyboard that follows.
        Strike(Key.Enter);
        PushCard();
        Restart();
        // The tour wasn't finished, so it begins again with its offer and asks for the card once
        // more.
        Answer("ftue.deckTutorial.okButton");
        Follow("collection");
        AddCard();
        Answer("button");
        Follow("Achievements");
        Wait(1);
        Restart();
        Until(() => CanTap("Play") && CanTap("collection"), "The main menu");
        Assert.Equal(CardType.BullsEye, (CardType)PlayerData.customCardsDeck.Last());
    }

    /// <summary>
    /// Uses Tap instead of Follow to run ahead of the guide, without its pauses and without its
    /// check of the other buttons.
    /// </summary>
    [Fact]
    public void Whoever_is_quicker_than_the_dealer_gets_to_a_table_all_the_same()
    {
        BeginWithHeroAndName();
        Restart();
        foreach (var button in (string[])["Play", "cashGame", "Arrow Left", "backButton"]) Tap(button);
        // Having gone back out of the table menu, the player must be guided from Play again.
        Follow("Play");

        // Now the account takes a while.
        StartAgain();
        Start(0.5);
        TapSplash();
        // Makes sure that the account is still on its way, as the rest is about a guide that works
        // before it arrives.
        Assert.False(IsLoaded);
        foreach (var button in (string[])["Play", "cashGame", "Min"]) Follow(button);
        Until(() => GameController.Instance.pokerTable is not null, "The table");
    }

    [Fact]
    public void Whoever_goes_back_to_the_table_is_shown_the_deck_afterwards()
    {
        BeginWithHeroAndName();
        PlayerData.FTUE_HasBeenGuidedToFirstGame = true;
        PlayerData.shouldSavePlayerData!.InstantSave();
        Restart();
        Until(() => CanTap("ftue.deckTutorial.okButton"), "The offer of the tour");
        // Opens a table while the offer is on the screen. The offer has to close for it and must
        // return after the table, as it was never answered.
        MenuManager.Instance.OnLaunchTable(TableData.GetTable(1));
        Wait(1);
        Assert.Null(Dialog.CurrentDialog);
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Wait(3);
        GameController.Instance.LeaveTable();
        Until(() => CanTap("ftue.deckTutorial.okButton"), "The offer coming back");
    }

    [Fact]
    public void Whoever_has_completed_the_deck_alone_is_not_told_that_a_card_is_missing()
    {
        BeginWithHeroAndName();
        PlayerData.FTUE_HasBeenGuidedToFirstGame = true;
        // Puts the card in before the tour, which then has to use another text and skip the step
        // of dragging it.
        PlayerData.customCardsDeck.Add((byte)CardType.BullsEye);
        PlayerData.shouldSavePlayerData!.InstantSave();
        Restart();
        Until(() => CanTap("ftue.deckTutorial.okButton"), "The offer of the tour");
        Assert.Equal("ftue.fullDeck.text", Message!.Key);
        Answer("ftue.deckTutorial.okButton");
        Follow("collection");
        // No AddCard comes before this, unlike in the other tours.
        Answer("button");
        Follow("Achievements");
    }

    /// <summary>
    /// Covers three ways to reach a lesson: by choice, by resuming after a restart and by finishing
    /// the one before. After Bluff comes SwindlerCards, and after HeroAbilities the guide moves on
    /// to the hero.
    /// </summary>
    [Fact]
    public void The_lessons_follow_each_other_and_go_on_after_a_break()
    {
        Start(0);
        TapSplash();
        Answer("ftue.firstLaunch.yes");
        Until(() => IsIn("Basics"), "The first lesson");
        ChooseLesson("tutorial.bluff");
        Until(() => IsIn("Bluff"), "The lesson that was chosen");
        Restart();
        // A player who has already begun is asked with another text than at the first launch.
        Answer("ftue.nextLaunch.yes");
        Until(() => IsIn("Bluff"), "The lesson that was interrupted");
        Wait(2);
        // A lesson ends in this way, too.
        GameController.Instance.LeaveTable();
        Until(() => IsIn("SwindlerCards"), "The next lesson");
        ChooseLesson("tutorial.heroAbilities");
        Until(() => IsIn("HeroAbilities"), "The last lesson");
        Wait(2);
        GameController.Instance.LeaveTable();
        Follow("heroSelectionButton");

        // The progress belongs to the account, so another player on the same installation starts
        // with Basics.
        BeginAnew();
        Answer("ftue.firstLaunch.yes");
        Until(() => IsIn("Basics"), "The first lesson of somebody else");

        // Outside a lesson, or while no lesson data is set, this is false, so it can be polled at
        // any time.
        static bool IsIn(string lesson) => FTUEManager.IsInTutorial && FTUEManager.Instance.currentTutorialData?.fileName == lesson;
    }

    /// <summary>
    /// Saves a player who has finished the lessons and has a hero and a name. It waits for the
    /// offer first, because the account has loaded by then and can't overwrite the values. The
    /// offer stays open, so callers have to restart before the new state shows.
    /// </summary>
    private void BeginWithHeroAndName()
    {
        Start(0);
        TapSplash();
        Until(() => CanTap("ftue.firstLaunch.no"), "The offer of lessons");
        PlayerData.FTUE_HasCompletedIntroTutorials = true;
        PlayerData.LastNameUsed = "Jo";
        MenuManager.Instance.heroBustManager.SetFavoriteHeroIfNotLocked((Hero)Enumerable.Range(0, (int)Hero.MAX).Last(HeroBustManager.IsFreeWeeklyHero));
        PlayerData.shouldSavePlayerData!.InstantSave();
    }

    /// <summary>Starts the game for another player, who has had no lesson.</summary>
    private void BeginAnew()
    {
        // The stored user name and the machine's name both lead back to the old account, so both
        // must change before the restart.
        HxPrefs.Instance.DeleteKey(HxPrefs.usernameKey);
        MachineName = "somebody else's";
        Restart();
    }

    /// <summary>Kills the game, and starts it again.</summary>
    private void Restart()
    {
        // The player's last decision is still on its way to the account.
        Wait(0.5);
        StartAgain();
        Start(0);
        TapSplash();
    }

    /// <summary>
    /// Opens the settings over the offer of lessons, which stays unanswered behind them.
    /// </summary>
    private void OpenSettings()
    {
        TapSplash();
        Until(() => CanTap("ftue.firstLaunch.yes"), "The offer of lessons");
        Wait(1);
        Tap("settingsButton");
        Wait(1);
        Look("settings-before-lessons");
    }

    private void GivePassword(params string[] fields)
    {
        // Waits for the last field named, so a form with a confirmation is complete before
        // anything is written. The same password goes into each field, which lets a login match an
        // earlier registration.
        Until(() => CanTap(fields[^1]), "The question for a password");
        Wait(0.5);
        foreach (var field in fields) Write("secret", field);
        Tap("button.ok");
    }

    private void LeaveLessons()
    {
        Answer("ftue.firstLaunch.yes");
        Until(() => FTUEManager.IsInTutorial, "The first lesson");
        Wait(2);
        Tap("leaveTableButton");
        Wait(1);
        Look("guide-lessons");
        // The first button belongs to the lesson that is under way, so it alone is disabled.
        Assert.Equal([false, true, true, true, true, true], Interface.Get<FTUETutorialSelectorDialog>().buttons.Select(static lesson => lesson.Enabled));
        Tap("tutorialSelector.quit");
        Answer("leaveTable.buttonLeave");
    }

    /// <summary>
    /// Works only during a lesson, where the leave button opens the list of lessons instead of
    /// leaving at once.
    /// </summary>
    private void ChooseLesson(string lesson)
    {
        Wait(2);
        Tap("leaveTableButton");
        Answer(lesson);
    }

    private void ChooseHero()
    {
        Follow("heroSelectionButton");
        Until(() => CanTap("selectAndBuyButton"), "The heroes");
        Wait(2);
        Look("guide-heroes");
        Assert.DoesNotContain(Buttons, CanTap);
        // A new player can't buy a locked hero, as the first hero must be free.
        TapFace(isLocked: true);
        Look("guide-locked-hero");
        Assert.False(CanTap("selectAndBuyButton"));
        TapFace(isLocked: false);
        Tap("selectAndBuyButton");

        void TapFace(bool isLocked)
        {
            // Objects without a HeroSelector give null, which equals neither true nor false, so
            // they are passed over. First throws if no such face is within reach.
            Tap(InReach(face => face.Get<HeroSelector>()?.IsLocked == isLocked).First());
            Wait(1);
        }
    }

    private void GiveName()
    {
        Until(() => CanTap("button.ok"), "The question for the name");
        Wait(0.5);
        Write("Jo");
        Tap("button.ok");
    }

    /// <summary>Loses the seat by a time-out. One message must tell both that the seat is gone and where the chips are.</summary>
    private void DozeOff()
    {
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Wait(3);
        // Calls what a time-out leads to, instead of letting the time run out.
        GameController.Instance.LeaveTableAsTimeIsUp();
        Until(() => Dialog.CurrentDialog is ModalDialog, "The box");
        // The box may break its lines anywhere. With spaces in their place, a sentence that runs
        // over two lines is still found.
        var text = Message!.ProcessedText.ReplaceLineEndings(" ");
        foreach (var news in (string[])["timeUp.text", "lostChips.text"]) Assert.Contains(WordsOf(news), text, StringComparison.Ordinal);
        Tap("button.ok");
    }

    private void AddCard()
    {
        Until(() => CanTap("BullsEye"), "The card");
        Wait(2.5);
        Look("guide-card");
        // Only the card may be within reach here, and none of the menu's buttons.
        Assert.DoesNotContain(Buttons, CanTap);
        // A tap must not enlarge the card. When shrunk again, the card would be behind the lesson's dark overlay, where the player can't drag it.
        Tap("BullsEye");
        Wait(1);
        Look("guide-card-tapped");
        Assert.Null(ZoomableActionCardInViewer.aCardIsZoomed);
        Drag("BullsEye", Book.deckStrip.Object);
        Until(() => Book.IsInDeck(CardType.BullsEye), "The card joining the deck");
    }

    /// <summary>Drags the card with the keyboard. The pointer is already on the card.</summary>
    private void PushCard()
    {
        // The heights given to Push are pointer positions, and Y shrinks on the way down. Letting
        // go just below 180 is too early for the card to join the deck, while just below 70 is far
        // enough.
        var (keys, pointer) = (World.Machine.Keyboard, World.Machine.Pointer);
        Until(() => CanTap("BullsEye"), "The card");
        Wait(2.5);
        Look("guide-card-keys");
        // If the player lets go too early, the card can be dragged again.
        Push(180f);
        Wait(1);
        Assert.False(Book.IsInDeck(CardType.BullsEye));
        Push(70f);
        Until(() => Book.IsInDeck(CardType.BullsEye), "The card joining the deck");

        void Push(float height)
        {
            keys.Press(Key.Enter);
            // The game must see Enter go down on its own frame, so that the card is held before
            // the pointer starts to move.
            Step();
            keys.Press(Key.Down);
            Until(() => pointer.Position.Y < height, "The card going down");
            keys.Release(Key.Down);
            // The pointer comes to rest before Enter is released, so the card drops where the
            // movement ended.
            Wait(0.5);
            keys.Release(Key.Enter);
        }
    }

    /// <summary>
    /// For boxes and lists, where other buttons may be within reach. Unlike Follow, it doesn't
    /// check them.
    /// </summary>
    private void Answer(string button)
    {
        Until(() => CanTap(button), button);
        Wait(1);
        Look("guide-" + button);
        Tap(button);
    }

    /// <summary>Taps the button that the dealer asks for. No other button may be tapped.</summary>
    private void Follow(string button)
    {
        Until(() => CanTap(button), button);
        // Gives the guide time to settle, so that the check below sees its final state and not a
        // moment of the transition.
        Wait(2.5);
        Look("guide-" + button);
        // Follow("Play") fails if "shop" can be tapped as well, and also if "Play" itself has gone
        // out of reach during the wait.
        Assert.True(CanTap(button) && !Buttons.Any(other => other != button && CanTap(other)), $"'{button}' isn't all that can be touched. {Describe()}");
        Tap(button);
    }
}
