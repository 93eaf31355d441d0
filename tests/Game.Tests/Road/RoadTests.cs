/*
 * Plays whole stretches of the game as a player would, from the splash screen through menus,
 * purchases and tables, and checks places, chips and gold at the end. Most tests call Start and
 * EnterMenu, then tap their way on, and wait with Until for the game or the service to catch up.
 * Setting IsGone on Accounts or Rooms cuts off that service in the middle of a test, and Refused
 * makes it turn down a kind of request. StartAgain followed by Start shows what has outlasted the
 * running game. Some tests change stacks directly to reach a rare situation quickly.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>
/// The sums in these tests rest on a new player's 10000 chips and 150 gold. A seat at the "Min"
/// table or in the tournament costs 1000, which leaves 9000, and a second seat leaves 8000. The
/// test framework creates a new object of this class for each case, while the House is shared
/// between them.
/// </summary>
public class RoadTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void Whoever_has_played_before_is_one_tap_from_the_menu()
    {
        Start(0);
        EnterMenu("Jo");
        StartAgain();
        Start(0);
        // EnterMenu would wait for the question for the name, which must not come this time.
        TapSplash();
        Until(() => CanTap("Play"), "The main menu");
        Wait(1);
        AssertInMenu();
        Assert.Equal("Jo", PlayerData.LastNameUsed);
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(1920, 1080)]
    public void All_ways_out_of_the_menu_are_whole_whatever_the_screen_s_shape(int width, int height)
    {
        // The size is set before Start, so the game is laid out for this shape from the beginning.
        // FACEOFF_SCREEN, if set, still replaces it in Start.
        World.Machine.Screen.Resize(width, height);
        Start(0);
        EnterMenu("Jo");
        var last = World.Find("leaderboards")!;
        // The widget's width is in the units of the interface, and height / UiRoot.ScreenHeight
        // turns it into pixels. If that ratio were 1.5, a button 100 units wide would reach 75
        // pixels to each side, so on a screen of 1920 its middle could be at 1845 at most.
        Assert.InRange(PlaceOf(last).X, 0f, width - last.Require<UiWidget>().Width / 2f * height / UiRoot.ScreenHeight);
    }

    [Fact]
    public void Nothing_covers_a_table_while_the_accounts_are_out_of_reach()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        // The overlay may still show while the table comes up, so it has to be gone before the
        // checks below mean anything.
        Until(static () => !MenuManager.throbbler.IsShowing, "The table coming to light");
        Accounts.IsGone = true;
        // Looks once a second instead of only at the end, so that a message or overlay that comes
        // up late and stays is noticed along with its time.
        for (var i = 0; i < 15; i++)
        {
            Wait(1);
            Assert.False(MenuManager.throbbler.IsShowing);
            Assert.Null(Dialog.CurrentDialog);
        }

        Accounts.IsGone = false;
        Wait(1);
        // The service coming back must not bring up the overlay over the table either.
        Assert.False(MenuManager.throbbler.IsShowing);
    }

    [Fact]
    public void A_hero_that_the_player_chooses_is_there_on_the_next_start_and_others_want_gold()
    {
        Start(0.2);
        EnterMenu("Jo");
        // Kept in a variable because its currentSelected follows the arrows, while
        // FavoriteHeroPref holds the hero that was really chosen. The test depends on that
        // difference.
        var heroes = MenuManager.Instance.heroBustManager.heroSelectorMenu;
        Tap("heroes");
        Wait(2);
        Look("heroes");
        while (!HeroBustManager.IsHeroLocked((int)heroes.currentSelected)) Tap("Arrow Left");
        Wait(1.2);
        Look("hero-for-gold");
        Tap("selectAndBuyButton");
        // The 150 gold of a new player do not pay for the hero, so the button leads to the offer
        // of gold instead of a purchase.
        Until(() => Says("buyGold.title"), "The offer of gold");
        Tap("closeButton");
        var before = HeroBustManager.FavoriteHeroPref;
        // The player has not bought the hero, so the former one must come back.
        Tap("backButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        // Checks the selection and the figure on the stage, since one could change back without
        // the other.
        Assert.Equal((before, $"HeroSelection_{before}"), (heroes.currentSelected, HeroOnStage()));

        // The loop below needs a second hero that is free, besides the former one, or it would go
        // round for ever.
        Tap("heroes");
        while (heroes.currentSelected == before || HeroBustManager.IsHeroLocked((int)heroes.currentSelected)) Tap("Arrow Right");
        var chosen = heroes.currentSelected;
        // The same button that asked for gold before now simply chooses, as this hero is not
        // locked.
        Tap("selectAndBuyButton");
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
        Assert.Equal($"HeroSelection_{chosen}", HeroOnStage());

        StartAgain();
        Start(0);
        Until(() => IsLoaded, "The account loading");
        // The game has been started again, so this value must come from what was saved.
        Assert.Equal(chosen, HeroBustManager.FavoriteHeroPref);

        // Fails if the stage is empty or if a former hero still stands beside the new one.
        string HeroOnStage() => Assert.Single(MenuManager.Instance.heroBustManager.heroBustContainer.Children).Name;
    }

    [Fact]
    public void A_tapped_hero_comes_on_and_the_row_stays_under_the_pointer()
    {
        Start(0.2);
        EnterMenu("Jo");
        var heroes = MenuManager.Instance.heroBustManager.heroSelectorMenu;
        Tap("heroes");
        Wait(2);
        var row = heroes.scrollView.gridExtension.Object.Children;
        // The hero's number serves as the index in the row, and the remainder wraps round its end:
        // in a row of 5, from hero 4 the tap goes to index 1.
        var tapped = row[((int)heroes.currentSelected + 2) % row.Count];
        // Read before the tap, to compare with the place a second later.
        var place = tapped.Position;
        Tap(tapped);
        Wait(1);
        Assert.Equal((tapped.Name, place), (heroes.currentSelected.ToString(), tapped.Position));
    }

    [Fact]
    public void The_doors_lead_to_the_games_and_back_and_leave_nothing_behind()
    {
        Start(0);
        EnterMenu("Jo");
        // The second visit starts right after the first, so anything the doors leave behind gets
        // in its way.
        for (var visit = 0; visit < 2; visit++)
        {
            Tap("Play");
            Wait(0.7);
            // "Way Out" is there only while the doors are moving. After 0.7 seconds they still
            // are, and the buttons behind them must not take clicks yet; half a second later both
            // must have changed.
            Assert.True(IsThere("Way Out"));
            Assert.False(CanTap("cashGame"));
            Wait(0.5);
            Assert.False(IsThere("Way Out"));
            var choice = Interface.Get<CashAndTournamentMenu>().Object;
            // The movement shifts, scales and clips the menu. All three must be back to neutral,
            // or the menu would stay displaced or cut.
            Assert.Equal((Vector3.Zero, Vector3.One, UiClip.None), (choice.LocalPosition, choice.LocalScale, choice.Require<UiPanel>().Clip));
            Assert.True(CanTap("cashGame") && CanTap("tournament"));
            // Go back through the doors. The next visit begins as soon as the player can tap PLAY again.
            Tap("backButton");
            Wait(0.2);
            // On the way back, the doors and the menu that is being left must be there together.
            Assert.True(IsThere("Way Out") && choice.IsActive);
            Until(() => CanTap("Play"), "The main menu");
        }

        Wait(2);
        Assert.False(IsThere("Way Out"));
        AssertInMenu();
    }

    /// <summary>The tournament's buy-in button must not stay on the screen when the player goes back. It would cover a cash game's button.</summary>
    [Fact]
    public void A_long_frame_on_the_way_back_leaves_no_buy_in_behind()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        Tap("tournament");
        // Only waits until the buy-in button has come in and stands still; the place is not
        // needed.
        Find("Tournament");
        // Pressing and letting go are done by hand, because Click would play a normal frame after
        // the release. Here the release falls into the single frame of half a second that follows.
        Press(Find("backButton"));
        World.Machine.Pointer.Release();
        World.Step(0.5);
        Tap("Play");
        Tap("cashGame");
        Find("Mid");
        // Asks whether the button exists at all, not whether it can be tapped, so one that is
        // merely covered fails too.
        Assert.False(IsThere("Tournament"));
    }

    [Fact]
    public void A_hero_is_paid_for_once_however_often_the_player_taps()
    {
        Start(0.2);
        EnterMenu("Jo");
        var (gold, heroes) = (PlayerData.currency.gold!, MenuManager.Instance.heroBustManager.heroSelectorMenu);
        gold.TryModifyVisualAndServer(2000);
        // 150 from the start and 2000 added. Waiting for the service's value keeps the purchase
        // from being refused for lack of gold.
        Until(() => gold.serverCachedVal == 2150, "The gold coming in");
        Tap("heroes");
        while (!HeroBustManager.IsHeroLocked((int)heroes.currentSelected)) Tap("Arrow Left");
        var bought = heroes.currentSelected;
        Tap("selectAndBuyButton");
        // TapIfThere clicks only if the button can still be reached, so the repeated taps here and
        // below do no harm where the game has already taken the button away.
        TapIfThere("selectAndBuyButton");
        Wait(1);
        Look("hero-question");
        Tap("button.ok");
        TapIfThere("button.ok");
        TapIfThere("selectAndBuyButton");
        Until(() => Interface.Get<HeroAcquiredDialog>().Object.IsActive, "The new hero");
        Wait(0.5);
        Look("hero-hired");
        Wait(1);
        Look("hero-hired-free");
        Tap("button.ok");
        Until(() => CanTap("Play"), "The main menu");
        // The price comes from the shop, so the test holds for any hero. At a price of 500, 1650
        // must be left; 1150 would mean that the hero was paid for twice.
        var price = IAPShop.Instance.GetHeroPrice((int)bought);
        Assert.Equal((bought, 2150 - price), (HeroBustManager.FavoriteHeroPref, gold.serverCachedVal));

        StartAgain();
        Start(0);
        Until(() => IsLoaded, "The account loading");
        // Loaded anew, hero and gold must still agree, so the purchase was not only counted in the
        // running game.
        Assert.Equal((true, 2150 - price), (PlayerData.boughtHeroes.Contains((int)bought), PlayerData.currency.gold!.serverCachedVal));
    }

    [Fact]
    public void A_table_on_the_map_takes_as_much_as_the_player_chooses()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        Tap("cashGame");
        Wait(2);
        Look("stakes");
        Tap("gamePreferancesMenu.map");
        Wait(1.5);
        Look("map");
        // Table 3 is still locked, so the tap brings up a message that only needs confirming.
        Tap("Table 3");
        Wait(0.5);
        Look("map-locked");
        Tap("button.ok");
        Tap("Arrow Right");
        Wait(1.5);
        Look("map-next-area");
        Assert.True(CanTap("Table 6"));
        Tap("Arrow Left");
        // Table 2 is a tournament; cancelling must lead back to the map, where Table 1 can be
        // tapped next.
        Tap("Table 2");
        Wait(0.5);
        Look("map-tournament");
        Tap("button.cancel");
        Tap("Table 1");
        Wait(0.5);
        Look("map-buy-in");
        // A player without a name is asked for it, and then finds the map unchanged.
        HxPrefs.Instance.SetString("LastNameUsed", "");
        // With the name emptied, this opens the question for it instead of the table, and the next
        // tap declines to answer.
        Tap("button.ok");
        Tap("closeButton");
        Assert.Null(GameController.Instance.pokerTable);
        Until(() => CanTap("backButton"), "The way back");
        PlayerData.LastNameUsed = "Jo";
        Tap("Table 1");
        Tap("button.ok");
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Until(() => Chips == 9000, "Paying for the seat");
        // Several tables were looked at on the way, so make sure that the last one tapped is the
        // one that opened.
        Assert.Equal(1, GameController.Instance.Table.tableData.tableNumber);
    }

    [Fact]
    public void An_account_that_is_refused_or_out_of_reach_can_be_asked_for_again()
    {
        Start(1);
        // Start creates Accounts, so a refusal can only be set up afterwards. The answer takes a
        // second, which leaves time for it.
        Accounts.Refused.Add(typeof(DeviceAuthentication));
        TapSplash();
        Until(() => CanTap("button.retry"), "The question whether to try again");
        Accounts.Refused.Clear();
        // The second try meets silence instead of a refusal, and a different message must come up.
        Accounts.IsGone = true;
        Tap("button.retry");
        Until(() => CanTap("backendConnectingDialog.error.retry"), "The message that nobody answers");
        Look("no-answer");
        Accounts.IsGone = false;
        // Nobody taps here: the message must go by itself within two seconds of the service coming
        // back.
        Until(() => !Says("backendConnectingDialog.error.title"), "The message going, as it is no longer true", 2);
        Until(() => MenuManager.throbbler.IsShowing, "The overlay", 1);
        Until(() => IsLoaded, "The account loading");
        TakeLines(LogLevel.Error);
    }

    /// <summary>While the account loads, the busy overlay must fill the empty menus, but not cover the splash screen.</summary>
    [Theory]
    [InlineData(typeof(DeviceAuthentication), "button.retry")]
    [InlineData(typeof(DeviceAuthentication), "button.retry", true)]
    [InlineData(typeof(AccountDetails), "backendConnectingDialog.error.retry")]
    public void Whoever_asks_for_the_account_again_sees_that_the_game_waits_for_it(Type request, string retry, bool isOnSplashScreen = false)
    {
        // Each answer takes two seconds, so the overlay, which must come within one, can be seen
        // before the account is there.
        Start(2);
        Accounts.Refused.Add(request);
        if (!isOnSplashScreen) TapSplash();
        Until(() => CanTap(retry), "The question whether to try again");
        Accounts.Refused.Clear();
        Tap(retry);
        // In this case the question came over the splash screen, which still has to be passed
        // before the overlay is due.
        if (isOnSplashScreen) TapSplash();
        Until(() => MenuManager.throbbler.IsShowing, "The overlay", 1);
        Until(() => IsLoaded, "The account loading");
        Until(() => CanTap("button.ok"), "The question for the name");
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void Whoever_comes_in_before_the_service_is_there_sees_that_the_game_waits_for_it()
    {
        Start(0);
        Accounts.IsGone = true;
        TapSplash();
        Until(() => MenuManager.throbbler.IsShowing, "The overlay", 3);
        Look("waiting");
        Accounts.IsGone = false;
        // Loading must also take the overlay away again, or it would cover the menu.
        Until(() => IsLoaded && !MenuManager.throbbler.IsShowing, "The account loading");
    }

    /// <summary>When the message about the connection closes, the busy overlay must show that the account is still loading.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_the_line_back_before_the_account_sees_that_the_game_waits_for_it(bool isServiceThere)
    {
        // Slow answers keep the account unloaded during the whole test, even when the service
        // itself is already available.
        Start(3);
        TapSplash();
        if (isServiceThere) Until(static () => HxServerManager.Instance.isAvailable, "The service");
        Accounts.IsGone = !isServiceThere;
        // Pretends that the line is down. The game's own polling then has to find it again, and
        // the message about the connection closes.
        ConnectivityPollManager.Instance.HasInternet = false;
        Until(static () => ConnectivityPollManager.Instance.HasInternet, "The line");
        Wait(1);
        Look("line-before-account");
        // The first value proves that the account is really still loading; otherwise a missing
        // overlay would be right.
        Assert.Equal((false, isServiceThere, true), (IsLoaded, HxServerManager.Instance.isAvailable, MenuManager.throbbler.IsShowing));
    }

    [Fact]
    public void A_way_to_the_table_that_is_cut_off_ends_in_the_menu_and_can_be_tried_again()
    {
        Start(0.2);
        EnterMenu("Jo");
        Rooms.IsGone = true;
        // GoToTable would wait for a table that cannot come, so only the choice is made here.
        ChooseTable("Min");
        Until(() => CanTap("button.retry"), "The question whether to try again");
        Look("cut-off");
        Assert.True(MenuManager.IsInMainMenu);
        Rooms.IsGone = false;
        // Trying again must lead to the chosen table directly, without another way through the
        // menus.
        Tap("button.retry");
        Until(() => GameController.Instance.pokerTable is not null, "The table");
        Until(() => Chips == 9000, "Paying for the seat");
    }

    [Fact]
    public void Nobody_has_to_wait_for_the_others_at_a_table()
    {
        Start(0.2);
        EnterMenu("Jo");
        ChooseTable("Min");
        Until(() => World.Find<WaitingForPlayerSlot>() is { nick.Text: "Jo" }, "The player's name at a seat");
        Tap("button.cancel");
        Until(() => CanTap("Play"), "The main menu");
        // Long enough for a table or a payment that arrives after the cancelling to show itself.
        Wait(10);
        AssertInMenu();
        // The chips in the game and at the service must agree, so no payment for the seat is left
        // open on either side.
        Assert.Equal(ChipsAtServer, Chips);
        GoToTable("Min");
    }

    [Fact]
    public void A_table_whose_rooms_vanish_in_mid_hand_gives_the_stack_back_once_and_the_next_table_works()
    {
        Start(0.2);
        EnterMenu("Jo");
        GoToTable("Min");
        Until(() => Chips == 9000, "Paying for the seat");
        // A pot above zero means that the player's and the others' chips are at stake when the
        // rooms vanish.
        Until(() => GameController.Instance.pokerTable is { } table && table.getPot().Amount > 0, "A hand");
        Wait(1);
        Rooms.IsGone = true;
        var stack = 0;
        // The assignment inside the condition keeps the latest stack for as long as the table
        // exists. The comparison with zero is false for any normal stack, so only the loss of the
        // table ends the wait.
        Until(() => GameController.Instance.pokerTable is null || (stack = GameController.Instance.LocalPlayer.ChipStack) < 0, "Losing the table");
        Until(() => Says("roomServerError.tableLost.text"), "The message that the table is lost");
        Wait(0.6);
        Look("table-lost");
        Rooms.IsGone = false;
        Tap("roomServerError.tableLost.stay");
        Until(() => CanTap("Play"), "The main menu");
        Until(() => Chips == 9000 + stack, "The stack coming back");
        // The sum was right a moment ago; the extra seconds would show a stack that is paid back a
        // second time. With a stack of 980, the player must stay at 9980.
        Wait(3);
        Assert.Equal(9000 + stack, Chips);
        AssertInMenu();

        GoToTable("Min");
        // The next seat costs another 1000, so the 980 of the example would leave 8980.
        Until(() => Chips == 8000 + stack, "Paying for the next seat");
    }

    [Fact]
    public void A_line_that_breaks_as_the_first_hand_begins_brings_the_whole_stack_back()
    {
        Start(0.2);
        EnterMenu("Jo");
        GoToTable("Min");
        // No message of the player from this hand has reached the others.
        EndLine(words: 0);
        Rooms.IsGone = true;
        Until(() => CanTap("roomServerError.tableLost.stay"), "The message that the table is lost");
        Rooms.IsGone = false;
        Tap("roomServerError.tableLost.stay");
        // All 10000 must return, including what the player may already have put into the pot of
        // this first hand.
        Until(() => Chips == 10000, "The stack coming back");
        Wait(3);
        Assert.Equal(10000, Chips);
    }

    [Fact]
    public void A_bet_after_the_goodbye_costs_nothing()
    {
        Start(0.2);
        EnterMenu("Jo");
        GoToTable("Min");
        var game = GameController.Instance;
        Until(() => Chips == 9000 && game.Table.moveCount > 2 && CanTap("foldButton"), "The player's turn", 300);
        // The chips outside the table and those still in front of the player. What is already in
        // the pot is not included.
        var wealth = 9000 + game.LocalPlayer.ChipStack;
        MultiplayerManager.Instance.LeaveNetworkRoom();
        // The player has left the room by now, so moving the whole stack into the pot must not
        // lower what comes back.
        game.LocalPlayer.AllIn(logAction: true);
        Until(() => Chips == wealth, "The stack coming back");
        Wait(3);
        Assert.Equal(wealth, Chips);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pot_is_the_player_s_before_its_chips_have_landed(bool isGameKilled)
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        // Wait until the player has paid ante and blind.
        Until(() => Chips == 9000 && GameController.Instance.Table.moveCount > 2, "The first decision");
        var player = GameController.Instance.LocalPlayer;
        // Adds winnings directly, in place of a won pot, and the short wait after it ends long
        // before chips could be seen landing.
        player.ChipStack += 700;
        Wait(0.1);
        // Read again after the wait, so that it holds the stack as it is just before the table is
        // left.
        var wealth = 9000 + player.ChipStack;
        if (isGameKilled)
        {
            // The game ends without leaving the table, so the stack must come back from what was
            // recorded before.
            StartAgain();
            Start(0);
        }
        else
        {
            GameController.Instance.OnLeftTable();
        }

        // After a new start the chips mean nothing until the account is loaded, so this is asked
        // first.
        Until(() => IsLoaded && Chips == wealth, "The stack coming back");
        Wait(3);
        Assert.Equal(wealth, Chips);
    }

    [Fact]
    public void Whoever_has_lost_everything_can_buy_in_again_and_plays_the_next_hand()
    {
        Start(0.2);
        EnterMenu("Jo");
        GoToTable("Min");
        var game = GameController.Instance;
        Until(() => Chips == 9000 && game.Table.moveCount > 2 && CanTap("foldButton"), "The player's turn", 300);
        Tap("foldButton");
        // Emptied only after the fold, so the player has no part in this hand that could bring
        // chips back.
        game.LocalPlayer.ChipStack = 0;
        Until(() => CanTap("button.ok"), "The offer", 300);
        Look("busted");
        // The player must have 20 seconds to decide, even if the bots have hurried through the rest of the hand.
        Wait(18);
        Tap("button.ok");
        // Noted before waiting, because the rest of the current hand must not count as the next
        // one.
        var hand = game.NumMatches;
        Until(() => game.NumMatches > hand && game.LocalPlayer is { IsInHand: true }, "The next hand", 300);
        Wait(1);
        Look("bought-in");
        Assert.Equal("$1,000", game.avatars[0].chipstackAmount.Text);
        // Two seats at 1000 each have been paid from 10000.
        Assert.Equal(8000, Chips);
    }

    [Fact]
    public void The_winner_of_a_tournament_is_paid_once_and_goes_back_to_the_menu()
    {
        Start(0.2);
        EnterMenu("Jo");
        EnterTournament();
        var game = GameController.Instance;
        Until(() => game.pokerTable is { moveCount: > 2 } && game.IsLocalPlayerPlaying, "The player's turn", 300);
        Assert.Equal(9000, Chips);
        Assert.Equal(CommonSounds.GetGameMusic(game.Table.tableData.backgroundMusic), game.currenMusic!.name);
        // The first place at the table is the player's, so the others are the bots. Without chips
        // and folded, they leave the player as the only one who can win.
        foreach (var bot in game.Table.Skip(1))
        {
            bot.ChipStack = 0;
            if (bot.IsInHand) bot.Fold(logAction: true);
        }

        // The hand still waits for the player's own move, and only this lets it end.
        game.LocalPlayer.CallOrCheck();
        Until(() => Says("sitAndGoBusted.title.winner"), "The title", 300);
        Wait(1);
        Look("tournament-won");
        // Nothing is left to wait for or to decide.
        Assert.False(game.avatars[0].waitingForNewHandLabel.IsActive || game.pokerActionsPanel.quickActionsScreen.IsShowing);
        Tap("leaveTable.buttonLeave");
        Until(() => CanTap("Play"), "The main menu");
        // The entry is gone and the prize of 3000 has come once; a second payment would make it
        // 15000.
        Assert.Equal(9000 + 3000, Chips);
        Assert.Equal(CommonSounds.MUSIC_MAIN, game.currenMusic!.name);
        AssertInMenu();
    }

    [Fact]
    public void Whoever_watches_a_tournament_to_its_end_is_paid_nothing_for_it()
    {
        Start(0.2);
        EnterMenu("Jo");
        EnterTournament();
        var game = GameController.Instance;
        // The condition also plays: it is asked before every frame, and folds or empties the stack
        // as needed.
        Until(HasLostEverything, "The place", 600);
        // Kept to compare at the end, since the rest of the tournament must not change the place
        // of a player who is already out.
        var place = game.sitAndGoBustedDialog.position;
        Assert.True(place > 2);
        Wait(1);
        Look("tournament-lost");
        Tap("sitAndGoBusted.button.watch");
        var hand = game.NumMatches;
        Until(() => game.NumMatches > hand && game.pokerTable is { moveCount: > 2 }, "The next hand", 300);
        Look("watching");
        Assert.True(game.avatars[0].isBustedLabel.IsActive);
        Until(IsOneLeft, "The end", 600);
        // Gives a prize that is wrongly paid after the end the time to arrive.
        Wait(15);
        Look("watched");
        Assert.Equal((place, 9000), (game.sitAndGoBustedDialog.position, Chips));

        bool HasLostEverything()
        {
            if (game.pokerTable is null) return false;
            if (game.LocalPlayer.IsFolded)
            {
                // Only a folded player is emptied, so the loss takes effect without a bet still
                // standing in the hand.
                game.LocalPlayer.ChipStack = 0;
            }
            else if (CanTap("foldButton"))
            {
                // A click right after the buttons appear may count as meant for CHECK/FOLD.
                Wait(0.4);
                // The button may have gone during the wait, and then there is nothing to click;
                // the next round of the loop tries again.
                TapIfThere("foldButton");
            }

            return CanTap("sitAndGoBusted.button.watch");
        }

        // To end the tournament soon, players who fold lose all their chips.
        bool IsOneLeft()
        {
            // Repeated before each frame, so every hand costs those who fold in it their place,
            // and the tournament ends when a single player has chips.
            foreach (var bot in game.Table.Where(static player => player.IsFolded)) bot.ChipStack = 0;
            return game.Table.Count(static player => player.ChipStack > 0) == 1;
        }
    }

    /// <summary>
    /// The names differ only in their first letter: "tournament" is the choice in the menu,
    /// "Tournament" the buy-in behind it. This does not wait for the table, so callers must allow
    /// for pokerTable being null.
    /// </summary>
    private void EnterTournament()
    {
        Tap("Play");
        Wait(1.5);
        Tap("tournament");
        Wait(2);
        Tap("Tournament");
    }
}
