using System.Text.Json.Nodes;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>The ways back to the main menu by key, and back to a lost table.</summary>
public class WayBackTests(House house) : LocalRoadRun(house)
{
    [Fact]
    public void Escape_closes_what_is_on_top_leads_back_and_asks_before_a_table_is_left()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("settingsButton");
        Wait(1);
        Strike(Key.Escape);
        Until(() => Dialog.CurrentDialog is null, "The settings closing");
        Tap("Play");
        Until(() => CanTap("cashGame"), "The choice of games");
        Wait(1);
        Strike(Key.Escape);
        Until(() => CanTap("Play"), "The main menu");

        GoToTable("Min");
        Until(() => CanTap("leaveTableButton"), "The table coming to light");
        ActionsLogView.Instance.OnToggleOnMsg();
        Wait(1);
        Strike(Key.Escape);
        Assert.False(ActionsLogView.Instance.IsToggledOn);
        Wait(1);
        Strike(Key.Escape);
        Until(() => Says("leaveTable.title"), "The question whether to leave");
        Wait(1);
        Look("leave");
        Strike(Key.Escape);
        Until(() => Dialog.CurrentDialog is null, "The question closing");
        Assert.NotNull(GameController.Instance.pokerTable);
    }

    [Fact]
    public void What_a_pot_has_brought_is_still_there_when_the_window_is_closed_at_the_table()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        GameController.Instance.Table.AwardXP(10);
        var xp = PlayerData.XpGet();
        Assert.NotEqual(0, xp);
        Wait(0.1);

        StartAgain();
        Start(0);
        Until(static () => IsLoaded, "The account");
        Assert.Equal(xp, PlayerData.XpGet());
    }

    /// <summary>
    /// After a lost connection, two messages can lead back to a table: to the lost one, or to a tournament from the last run of the game. When the player has
    /// followed one of them, the other must not open.
    /// </summary>
    /// <param name="failedTries">The number of retries while the connection is still lost.</param>
    /// <param name="back">The button that then leads back to a table.</param>
    [Theory]
    [InlineData(1, "button.retry")]
    [InlineData(2, "roomServerError.tableLost.back")]
    public void Whoever_is_back_at_a_table_is_not_led_to_one_once_more(int failedTries, string back)
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        EnterTournament();
        StartAgain();
        Start(0);
        TapPlayAtOnce();
        Tap("cashGame");
        Tap("Min");
        Until(static () => GameController.Instance.NumMatches > 0, "The table");
        Rooms.IsGone = true;
        Tap("roomServerError.tableLost.back");
        for (var i = 0; i < failedTries; i++)
        {
            Tap("button.retry");
            Wait(1);
        }

        Rooms.IsGone = false;
        Tap(back);
        Until(static () => GameController.Instance.pokerTable is not null, "The table coming back");
        Wait(3);
        Assert.Null(Dialog.CurrentDialog);
    }

    /// <summary>A game that freezes can lose the connection even to a service in its own process. This service still keeps the player's place.</summary>
    [Fact]
    public void A_place_on_the_own_service_is_kept_until_the_game_ends()
    {
        Start(0);
        EnterMenu("Jo");
        StartAgain();
        Start(0);
        Rooms.EndsWithGame = true;
        TapPlayAtOnce();
        EnterTournament();
        Rooms.IsGone = true;
        Tap("roomServerError.tableLost.stay");
        Wait(2);
        Assert.Null(Dialog.CurrentDialog);
        Assert.NotNull(KeptPlace.Current);
    }

    /// <summary>A player who comes back too late loses the fee and any prize.</summary>
    [Fact]
    public void Whoever_has_lost_a_tournament_reads_how_long_the_place_is_kept()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        EnterTournament();
        Rooms.IsGone = true;
        Until(() => CanTap("roomServerError.tableLost.back"), "The loss of the table");
        Wait(1);
        Look("place-kept-for");
        World.Clock.UtcNow = KeptPlace.Current!.Until.AddSeconds(-30.5);
        Wait(0.1);
        Assert.Contains(" 0:30,", Message!.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Whoever_starts_again_too_late_for_a_tournament_reads_once_that_the_place_is_gone()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        EnterTournament();
        for (var start = 1; start <= 2; start++)
        {
            StartAgain();
            World.Clock.UtcNow += TimeSpan.FromMinutes(10 * start);
            Start(0);
            TapSplash();
            Wait(3);
            Look($"place-gone-{start}");
            Assert.Equal(start == 1, Says("roomServerError.tableLost.placeGone"));
        }
    }

    /// <summary>The offer of another table opens before the old table closes, and must stay open.</summary>
    [Fact]
    public void Whoever_has_lost_the_seat_at_a_cash_table_is_led_to_another()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        MultiplayerManager.Instance.OnOwnSeatGone();
        Until(static () => GameController.Instance.pokerTable is null, "Leaving the table");
        Tap("roomServerError.tableLost.back");
        Until(static () => GameController.Instance.pokerTable is not null, "The table coming back");
    }

    /// <summary>At the table, a window with news could make the player miss a turn.</summary>
    [Fact]
    public void News_of_the_menus_waits_until_whoever_goes_back_to_a_lost_table_has_left_it()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        Wait(3);
        GameController.Instance.Table.AwardXP(XPInfoManager.GetXPRequiredToReachNextLevel(1));
        Until(() => XPInfoManager.VGoodsRewardedFromLevelUP.Count > 0, "The new level");
        Rooms.IsGone = true;
        Until(() => CanTap("roomServerError.tableLost.back"), "The loss of the table");
        Rooms.IsGone = false;
        Tap("roomServerError.tableLost.back");
        Until(() => GameController.Instance.pokerTable is not null, "The table coming back");
        // The new card and hero can arrive when the player is already back at the table.
        AccountBooks.Adopt(new() { ["grantedGoods"] = new JsonArray("actionCard_gatlinggun", "avatar_granny") });
        Wait(5);
        Look("back-with-new-level");
        Assert.Null(Dialog.CurrentDialog);
        GameController.Instance.LeaveTable();
        Read<LevelUpDialog>();
        Read<UnlockedCardDialog>();
        Read<HeroAcquiredDialog>();

        // Waits for a message of this type, and closes others that come first.
        void Read<T>()
            where T : Component => Until(() =>
        {
            var isIt = Dialog.CurrentDialog?.Object.Get<T>() is not null;
            if (isIt) Look("news-" + typeof(T).Name);
            TapIfThere("button.ok");
            return isIt;
        }, typeof(T).Name);
    }

    /// <summary>A player who returns to a lost table may have to wait for a whole hand, and must be able to cancel.</summary>
    /// <param name="isAccountLast">Whether the account service is the last to return. If not, the game only notices on the way that it is offline.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_on_the_way_back_as_the_service_returns_still_sees_what_is_waited_for(bool isAccountLast)
    {
        Start(1);
        EnterMenu("Jo");
        GoToTable("Min");
        Wait(3);
        Accounts.IsGone = isAccountLast;
        Wait(1);
        Rooms.IsGone = true;
        Until(() => GameController.Instance.pokerTable is null, "The loss of the table");
        ConnectivityPollManager.Instance.HasInternet = !isAccountLast;
        Until(() => CanTap("roomServerError.tableLost.back"), "The way back");
        Rooms.IsGone = false;
        Tap("roomServerError.tableLost.back");
        Wait(0.4);
        Accounts.IsGone = false;
        ConnectivityPollManager.Instance.HasInternet = isAccountLast;
        Until(() => ConnectivityPollManager.Instance.HasInternet && MultiplayerManager.Instance.IsPlayingMultiplayer, "The room");
        Wait(1);
        Look("way-back");
        Assert.True(CanTap("button.cancel"), Describe());
        Tap("button.cancel");
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();
    }

    /// <summary>A table can be played without the accounts, and a question about them would cover the player's turn.</summary>
    [Fact]
    public void Who_is_back_at_the_table_before_the_accounts_are_is_asked_about_them_only_after_it()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        Wait(3);
        Accounts.IsGone = Rooms.IsGone = true;
        Until(() => CanTap("roomServerError.tableLost.back"), "The way back");
        Rooms.IsGone = false;
        Tap("roomServerError.tableLost.back");
        Until(() => GameController.Instance.pokerTable is not null, "The table coming back");
        Wait(15);
        Assert.Null(Dialog.CurrentDialog);
        GameController.Instance.LeaveTable();
        Until(() => CanTap("backendConnectingDialog.error.retry"), "The message that nobody answers");
        TakeLines(LogLevel.Error);
    }

    /// <summary>Whatever closes the window, the next start tells what became of the chips.</summary>
    [Fact]
    public void Closing_the_window_in_a_hand_asks_once_and_the_next_start_says_what_it_cost()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        var game = GameController.Instance;
        Until(() => game.Stake.BetToLose > 0, "The ante");
        Wait(3);
        World.Machine.Close();
        Until(() => Says("leaveGame.title"), "The question whether to leave");
        Wait(1);
        Look("close-window");
        var bet = game.Stake.BetToLose.InMoney();
        Assert.Contains(bet, Message!.Text, StringComparison.Ordinal);
        Assert.False(World.Machine.IsQuitRequested);
        World.Machine.Close();
        Assert.True(World.Machine.IsQuitRequested);

        StartAgain();
        Start(0);
        TapSplash();
        Until(static () => Dialog.CurrentDialog is ModalDialog, "The news of the chips");
        Wait(1);
        Look("chips-back");
        var news = Message!.Text;
        Assert.Contains(WordsOf("lostChips.text").Trim(), news, StringComparison.Ordinal);
        Assert.Contains(World.Localisation.Format("lostChips.hand", bet), news, StringComparison.Ordinal);
    }

    /// <summary>The first closing only opens a question. The second one ends the game, and a service inside the game can't keep the place.</summary>
    [Fact]
    public void Closing_the_window_twice_gives_up_the_place_in_a_tournament()
    {
        Start(0);
        EnterMenu("Jo");
        var table = TableData.GetTable(2);
        GameController.Instance.localPlayerInitialStack = table.sitAndGoStartingChips;
        MenuManager.Instance.OnLaunchTable(table);
        Until(static () => GameController.Instance.NumMatches > 0, "The tournament");
        World.Machine.Close();
        Until(() => Says("leaveGame.title") && Says("leaveGame.SitAndGo.text"), "The question whether to leave");
        Wait(1);
        Look("close-window-in-tournament");
        Assert.NotNull(KeptPlace.At(table));
        Rooms.EndsWithGame = true;
        Until(() => Says("leaveTable.SitAndGo.text"), "What it costs");
        World.Machine.Close();
        Assert.True(World.Machine.IsQuitRequested);
        Assert.Null(KeptPlace.Current);
    }

    /// <summary>A game that was killed after the last hand may ask for the prize again.</summary>
    [Fact]
    public void A_tournament_pays_once_and_keeps_no_place_after_that()
    {
        Start(0);
        EnterMenu("Jo");
        var table = TableData.GetTable(2);
        var expected = ChipsAtServer - table.sitAndGoBuyin + table.sitAndGoFirstPrize;
        var game = GameController.Instance;
        game.localPlayerInitialStack = table.sitAndGoStartingChips;
        MenuManager.Instance.OnLaunchTable(table);
        Until(() => game.NumMatches > 0, "The tournament");
        Assert.NotNull(KeptPlace.At(table));
        game.Stake.ShowPlacement(1);
        game.sitAndGoBustedDialog.Show(1);
        Wait(1);
        Assert.Equal(expected, ChipsAtServer);

        StartAgain();
        Assert.Null(KeptPlace.Current);
    }

    /// <summary>The message of a cash game would be wrong: nobody takes over the seat, and no chips come back.</summary>
    [Fact]
    public void Whoever_has_slept_through_a_tournament_reads_that_the_place_is_gone()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        EnterTournament();
        GameController.Instance.LeaveTableAsTimeIsUp();
        Until(() => Says("timeUp.title"), "The box");
        Wait(1);
        Look("slept-in-tournament");
        Assert.Equal(World.Localisation.Get("roomServerError.tableLost.placeGone"), Message!.Text);
    }

    /// <summary>The table may close before the player has read his or her final place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_was_away_as_a_tournament_ended_reads_the_own_place_at_the_bar(bool isCovered)
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        EnterTournament();
        var game = GameController.Instance;
        game.Stake.ShowPlacement(4);
        Wait(1);
        var place = game.sitAndGoBustedDialog.positionLabel.Text;
        if (isCovered) ModalDialogInfo.Tell("sitAndGo.over.title", "sitAndGo.over.text");
        Wait(1);
        game.LeaveTable();
        if (isCovered) Tap("button.ok");
        Until(() => game.pokerTable is null && Message?.Text == place, "The own place");
        Wait(1);
        Look("place-at-bar");
        Tap("button.ok");

        GoToTable("Min");
        game.LeaveTable();
        Until(() => game.pokerTable is null && CanTap("Play"), "The main menu");
        Wait(3);
        Assert.Null(Dialog.CurrentDialog);
    }

    /// <summary>The game must join a new tournament without asking first: friends could begin the tournament before the player answers.</summary>
    [Fact]
    public void Whoever_wants_back_to_a_place_that_is_gone_takes_a_new_one()
    {
        Start(0);
        EnterMenu("Jo");
        var (table, chips) = (TableData.GetTable(2), ChipsAtServer);
        KeptPlace.Keep("a room that has ended", table);
        Tap("Play");
        Tap("tournament");
        Wait(1.5);
        Look("place-kept");
        Assert.True(Interface.Get<GamePreferancesMenu>().wayBackLabel.Object.IsActiveInHierarchy);
        Tap("Tournament");
        Until(static () => GameController.Instance.NumMatches > 0, "The tournament");
        Wait(1);
        Assert.Equal(chips - table.sitAndGoBuyin, ChipsAtServer);
        Assert.Null(Dialog.CurrentDialog);
    }

    [Fact]
    public void Who_cannot_pay_for_a_seat_is_told_where_there_is_one()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("Play");
        Tap("cashGame");
        Tap("Arrow Right");
        Wait(1.5);
        Look("stakes");
        Tap("Max");
        Until(() => Dialog.CurrentDialog is ModalDialog, "The answer");
        Wait(1);
        Look("too-dear");
        var box = ((ModalDialog)Dialog.CurrentDialog!).modalDialogParts.GetAt(0).Value;
        Assert.Contains(World.Localisation.Get("areas.0.name"), box.text.Text, StringComparison.Ordinal);
        Assert.Contains("1,000", box.text.Text, StringComparison.Ordinal);
        Assert.True(box.okButtonOnly.IsActive);
    }

    /// <summary>Taps PLAY before any message that waits for the main menu can open.</summary>
    private void TapPlayAtOnce()
    {
        TapSplash();
        Until(() => CanTap("Play"), "The main menu");
        TapIfThere("Play");
    }

    private void EnterTournament()
    {
        Tap("tournament");
        Tap("Tournament");
        Until(static () => GameController.Instance.NumMatches > 0, "The tournament");
    }
}
