/*
 * Drives the game's start, log-in, purchases and saves through a line to the account service that
 * a test can delay, cut or silence. A test usually brings the game up with Load or StartGame, acts
 * on the managers, plays on until the line is idle or a condition holds, and then starts the game
 * again to see what was really kept. Assigning another Machine before a start puts the game on
 * another device with a folder of its own. Register and StoreLogIn prepare the name and password
 * that the next start finds in the prefs. Error lines that a test expects are taken from the log
 * with TakeLines.
 */
using Faceoff.GameCore.BackendLink.Requests;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Logging in, and loading and changing the account, over good and bad connections.</summary>
public class AccountTests : AccountRun
{
    /// <summary>
    /// The tests search the prefs file and the log for its second word. The umlauts and the space
    /// also have to survive being stored and sent, or the silent log-ins would fail.
    /// </summary>
    private const string Password = "pä55 Wörd";

    private static HxServerLoginAndRegistrationHandler LogIn => HxServerManager.Instance.loginAndRegistrationHandler;

    /// <summary>The messages to the player that aren't outdated.</summary>
    private IEnumerable<ModalDialogInfo> Questions => Messages.Where(static message => message.isOutdated?.Invoke() is not true);

    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    [InlineData(5)]
    public void A_new_player_gets_an_account_and_finds_it_again(double delay)
    {
        // The first start on an empty machine creates the account, and the asserts below pin what
        // a new player owns. Other tests calculate from these 10000 chips and 150 gold.
        Load(delay);
        Assert.Equal((10000, 150), (Chips.visualVal, PlayerData.currency.gold!.visualVal));
        Assert.Equal((0, 1, (byte)255, 9), (PlayerData.XpGet(), PlayerData.LevelGet(), PlayerData.FavoriteHero, PlayerData.customCardsDeck.Count));
        Assert.DoesNotContain((byte)CardType.BullsEye, PlayerData.customCardsDeck);
        Assert.Equal(8, SpeechBubbleManager.IndexesActive.Count);
        var user = PlayerData.UserID;

        PlayerData.LastNameUsed = "Jö";
        PlayerData.FavoriteHero = (byte)Hero.Granny;
        PlayerData.XpIncriment(40, saveNow: true);
        // The game restarts without waiting for an idle line, so the values have to survive a
        // start that comes right after the save was asked for.
        Load(delay);
        Assert.Equal((user, "Jö", 40, (byte)Hero.Granny), (PlayerData.UserID, PlayerData.LastNameUsed, PlayerData.XpGet(), PlayerData.FavoriteHero));
        // Even with the longest delay, 5, a plain start must not trouble the player with a dialog.
        Assert.Empty(Messages);
    }

    [Fact]
    public void A_registered_player_is_logged_in_silently()
    {
        Register("jo");
        var user = PlayerData.UserID;
        // The password is needed for the next silent log-in, so it is stored, but it must not be
        // readable in the file.
        Assert.DoesNotContain("Wörd", File.ReadAllText(HxPrefs.GetFilePath()), StringComparison.Ordinal);
        var log = string.Join('\n', Lines.Select(static line => line.Message));
        Assert.DoesNotContain("Wörd", log, StringComparison.Ordinal);
        Assert.DoesNotContain("authToken", log, StringComparison.Ordinal);
        Load();
        Assert.Equal(user, PlayerData.UserID);
        Assert.Contains(user, File.ReadAllText(HxPrefs.GetFilePath()), StringComparison.Ordinal);
        // The stored name and password have to lead to a log-in by name as the very first request,
        // not to one by device.
        Assert.IsType<Online.Protocol.Accounts.Authentication>(Line.Sent[0]);
    }

    [Fact]
    public void A_refused_log_in_costs_neither_settings_nor_chips_on_the_table()
    {
        Register("jo");
        var home = Machine;
        // A new folder means empty prefs, so the first start here opens this device's own account.
        Machine = new(Path.Combine(DataFolder, "travelling"));
        Load();
        // This setting belongs to the machine. It is read back below with a default of 1, so a 0
        // there proves that the refused log-in did not wipe it.
        HxPrefs.Instance.SetInt("sfx_mute", 0);
        StoreLogIn("jo");
        Load();
        // Jo's balance falls from 10000 to 8000, and the 2600 chips now on the table are stored on
        // this machine only.
        Chips.BuyIn(2000);
        CurrencyDataChips.PersistValue(2600);
        PlayUntil(() => Line.IsIdle);

        var away = Machine;
        Machine = home;
        Load();
        // Changing the password from the first machine makes the one stored on the travelling
        // machine outdated.
        LogIn.ChangePassword(Password, "new", static _ => { });
        PlayUntil(() => Line.IsIdle);

        // This machine still has Jo's old password, so the game opens the device's own account. That account must not get Jo's chips.
        Machine = away;
        Load();
        CurrencyDataChips.RestoreLostChips();
        PlayUntil(() => Line.IsIdle);
        Assert.Single(TakeLines(LogLevel.Error));
        // The device's own account keeps its 10000 although RestoreLostChips was called, and the
        // stored name is gone, so the next start won't try it again.
        Assert.Equal((10000, 0, ""), (Chips.visualVal, HxPrefs.Instance.GetInt("sfx_mute", 1), HxPrefs.Instance.GetString("username")));

        StoreLogIn("jo", "new");
        // With the new password Jo's account is open again, so the same call now pays the chips
        // back: 8000 + 2600 = 10600.
        Load();
        CurrencyDataChips.RestoreLostChips();
        Assert.Equal((10600, "lostChips.title"), (Chips.visualVal, Assert.Single(Messages).titleKey));
        Assert.Contains("$2,600", Messages[0].textKey, StringComparison.Ordinal);
    }

    [Fact]
    public void Who_has_to_log_in_again_is_not_logged_in_as_somebody_else()
    {
        Load();
        // Nobody has registered this name, so the service refuses the log-in at the next start.
        StoreLogIn("nobody");
        StartGame();
        var asked = 0;
        // Takes the place of the reaction to a refusal and only counts, so that nothing but the
        // game itself could go on to log in.
        HxServerManager.Instance.OnLogInRefused = () => asked++;
        PlayUntil(() => asked == 1);
        // After the reconnect the game tries the stored log-in again and is refused a second time.
        // It must not fall back to the device's account, which the extra second of play would
        // reveal.
        Line.CutFor(2);
        PlayUntil(() => asked == 2);
        PlayFor(1);
        Assert.False(LogIn.IsLoggedIn);
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>The player chooses to play as a guest, even twice, before the service has checked the password.</summary>
    [Theory]
    [InlineData(Password)]
    [InlineData("old")]
    public void A_log_in_that_was_given_up_lets_the_player_in_if_the_password_was_right(string password)
    {
        Register("jo");
        var jo = PlayerData.UserID;
        Machine = new(Path.Combine(DataFolder, "another machine"));
        Load();
        StoreLogIn("nobody");
        // The delay keeps the answer to the log-in away until both guest calls below have been
        // made.
        StartGame(1);
        HxServerManager.Instance.OnLogInRefused = () =>
        {
            // All three calls are made in one go. The right password still opens Jo's account when
            // its answer comes, and the wrong one leaves the player with the guest account.
            LogIn.Login("jo", password, static _ => HxServerManager.Instance.LoadAccount());
            HxServerManager.Instance.PlayAsGuest();
            HxServerManager.Instance.PlayAsGuest();
        };
        PlayUntil(() => IsLoaded);
        // Leaves time for a surplus load to show itself. The account details may be requested only
        // once, whichever log-in wins.
        PlayFor(5);
        Assert.Equal((password == Password, 1), (PlayerData.UserID == jo, Line.Sent.OfType<AccountDetails>().Count()));
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void Chips_on_a_table_come_back_to_whoever_has_logged_in_by_hand()
    {
        Register("jo");
        // The outdated password makes the start fail, so that the handler below has to log in by
        // hand with the right one.
        StoreLogIn("jo", "old");
        StartGame();
        HxServerManager.Instance.OnLogInRefused =
            static () => LogIn.Login("jo", Password, static _ => BackendManager.Instance.eventHandler.userRequests.FetchUserDetails());
        PlayUntil(() => IsLoaded);
        Chips.BuyIn(3000);
        CurrencyDataChips.PersistValue(2988);
        CurrencyDataChips.RestoreLostChips();
        PlayUntil(() => Line.IsIdle);
        // The buy-in leaves 10000 - 3000 = 7000, and the 2988 from the table make it 9988. The
        // service has to agree with what is shown.
        Assert.Equal((9988, 9988), (Chips.visualVal, ChipsAtServer()));
        Assert.Single(TakeLines(LogLevel.Error));
    }

    [Fact]
    public void The_way_past_the_dialogs_makes_an_account_or_opens_the_one_of_that_name()
    {
        var users = new List<string>();
        foreach (var machine in new[] { "first", "second" })
        {
            Machine = new(Path.Combine(DataFolder, machine));
            Load();
            StoreLogIn("nobody");
            StartGame();
            // On the first machine the name is still free, so the call makes the account. On the
            // second it exists already, and the same call has to open it, which the equal user IDs
            // prove.
            HxServerManager.Instance.OnLogInRefused = static () => LoginByPass.Bypass("jo", Password, "Jo");
            PlayUntil(() => IsLoaded);
            Assert.Equal(("jo", "Jo"), (HxPrefs.Instance.GetString("username"), PlayerData.LastNameUsed));
            users.Add(PlayerData.UserID);
        }

        Assert.Equal(users[0], users[1]);
        Assert.Equal(4, TakeLines(LogLevel.Error).Length);
    }

    [Fact]
    public void Without_the_service_the_player_can_only_wait_for_it()
    {
        // Goes up when the bar is shown and down when it is hidden, so 1 means one open bar and 0
        // none.
        var infoBar = 0;
        StartGame(isUp: false);
        NotificationCenter.AddListener(_ => infoBar++, NotificationType.ShowInfoBar);
        NotificationCenter.AddListener(_ => infoBar--, NotificationType.HideInfoBar);
        Assert.True(HxServerManager.Instance.CheckIfCanReachServerInPredefinedTime());
        PlayFor(15);
        Assert.Equal(("backendConnectingDialog.error.title", 1), (Assert.Single(Messages).titleKey, infoBar));
        // Cancelling the dialog also has to close the bar, while the service is still out of
        // reach.
        Messages[0].onCancel!();
        PlayFor(5);
        Assert.Equal(0, infoBar);
        Line.IsUp = true;
        PlayUntil(() => IsLoaded);
        // The account was loaded without the player's help, so this answer comes too late. It must
        // not bring up a second dialog, although the bar is shown once more by the end.
        Messages[0].onOk!();
        PlayFor(15);
        Assert.Equal((1, 1), (Messages.Count, infoBar));
        Assert.Equal(["Could Not Reach Server: Account service"], TakeLines(LogLevel.Error));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 12)]
    [InlineData(1, 1)]
    [InlineData(1, 12)]
    public void A_line_that_breaks_on_the_way_in_is_made_up_for(int lostRequest, double outage)
    {
        var requests = 0;
        StartGame(0.2);
        Line.OnCarriedOut = () =>
        {
            // The count is compared before it goes up, so 0 cuts the line at the first request.
            // The service has then carried the request out, but with the delay of 0.2 its answer
            // is still on the way and gets lost.
            if (requests++ == lostRequest) Line.CutFor(outage);
        };
        PlayUntil(() => IsLoaded);
        PlayFor(1);
        // An outage of 1 passes without a dialog and leaves one error line. One of 12 lasts longer
        // than the game waits silently, which adds a dialog and a second error line.
        Assert.Equal(outage > 10 ? 1 : 0, Messages.Count);
        Assert.Equal(outage > 10 ? 2 : 1, TakeLines(LogLevel.Error).Length);
        // Four requests are carried out in each of the cases, so the repetition doesn't depend on
        // where the line broke or for how long.
        Assert.Equal(4, requests);
    }

    [Theory]
    [InlineData(0, "loginOrRegister.title")]
    [InlineData(1, "backendConnectingDialog.error.title")]
    public void A_service_that_does_not_answer_can_be_asked_again(int silentRequest, string title)
    {
        StartGame();
        // Only the request with this number stays unanswered. The one that follows the player's OK
        // has another number and gets its answer.
        Line.IsSilent = request => request == silentRequest;
        PlayUntil(() => Messages.Count > 0);
        // Silence at the log-in and silence at the loading of the account lead to different
        // dialogs.
        Assert.Equal(title, Messages[0].titleKey);
        Messages[0].onOk!();
        PlayUntil(() => IsLoaded);
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>The service doesn't answer, so the game asks the player what to do. After a reconnect, the game loads the account by itself.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(0, true)]
    public void Nobody_is_asked_about_a_log_in_any_more_once_the_game_tries_again_by_itself(int silentRequest, bool hasName = false)
    {
        if (hasName) Register("jo");
        StartGame();
        Line.IsSilent = request => request == silentRequest;
        PlayUntil(() => Messages.Count > 0);
        // While the question is open, waiting longer must not add a second one.
        PlayFor(5);
        Assert.Single(Questions);
        Line.CutFor(1);
        PlayUntil(() => IsLoaded);
        // The dialog remains in Messages, but its isOutdated now has to return true, which is what
        // Questions filters by.
        Assert.Empty(Questions);
        Assert.Single(TakeLines(LogLevel.Error));
    }

    [Fact]
    public void Cards_are_unlocked_by_the_level_of_the_account_and_not_of_the_machine()
    {
        Register("jo");
        // Nine levels on top of level 1 make level 10 and bring one sack each: 7 + 1 + 1 + 0 = 9.
        PlayerData.LevelIncriment(9, saveNow: true);
        PlayUntil(() => Line.IsIdle);
        var ownSacks = IAPShop.Instance.sackManager.GetOwnedSacks();
        Assert.Equal([7, 1, 1, 0], ownSacks);
        Assert.Equal("7 common sacks\n1 rare sack\n1 epic sack\n", XPInfoManager.GetModalText());

        Machine = new(Path.Combine(DataFolder, "new device"));
        Load();
        // Counted on the new device's own account at level 1, as the measure for both comparisons
        // below.
        var atFirst = PlayerData.UnlockedCards.Count;
        StoreLogIn("jo");
        Load();
        Assert.Equal((10, ownSacks.Sum()), (PlayerData.LevelGet(), IAPShop.Instance.sackManager.TotalSacksOwnedCount()));
        Assert.True(PlayerData.UnlockedCards.Count > atFirst);
        // One card that level 10 has unlocked and one that it hasn't, so neither an empty nor a
        // complete list would pass.
        Assert.True(PlayerData.unlockCardsManager.Contains(CardType.Taunt));
        Assert.False(PlayerData.unlockCardsManager.Contains(CardType.Lasso));

        // Without a stored name the next start opens the device's own account again, and the cards
        // unlocked for Jo have to be locked again with it.
        HxPrefs.Instance.DeleteKey("username");
        Load();
        Assert.Equal((1, atFirst), (PlayerData.LevelGet(), PlayerData.UnlockedCards.Count));
    }

    /// <summary>The menus show the old account until the new one is loaded. Changes made meanwhile must not get into the new one.</summary>
    [Fact]
    public void Another_account_takes_over_nothing_while_it_is_loaded()
    {
        Register("jo");
        Machine = new(Path.Combine(DataFolder, "another player's"));
        // The delay of 2 leaves a span between the change of account and the arrival of the new
        // one, in which the changes below are made.
        Load(2);
        // Gives the old account levels and sacks that would be noticed if they got into Jo's.
        PlayerData.LevelIncriment(9, saveNow: true);
        PlayUntil(() => Line.IsIdle);
        LogIn.ChangeAccount("jo", Password, static _ => HxServerManager.Instance.LoadAccount());
        PlayUntil(static () => BackendManager.Instance.eventHandler.userRequests.IsLoading);
        // Set while Jo's account is still loading, so it belongs to the old account and must not
        // be saved to the new one.
        PlayerData.ActionCardBack = "Alpha";
        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
        PlayUntil(() => Line.IsIdle);
        // By now the line is idle and Jo's account is loaded, so these 40 points are hers. They
        // are the only change that the restart below may find.
        PlayerData.XpIncriment(40, saveNow: true);
        PlayUntil(() => Line.IsIdle);

        StoreLogIn("jo");
        Load();
        Assert.Equal((40, 1, "Normal"), (PlayerData.XpGet(), PlayerData.LevelGet(), PlayerData.ActionCardBack));
        Assert.Equal(0, IAPShop.Instance.sackManager.TotalSacksOwnedCount());
    }

    /// <param name="isLoaded">Whether the other account can be loaded.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_orders_or_claims_something_while_another_account_is_opened_does_not_wait_for_it_there(bool isLoaded)
    {
        Register("jo");
        var jo = PlayerData.UserID;
        Machine = new(Path.Combine(DataFolder, "another player's"));
        Load(2);
        var book = Interface.Get<CardsViewerDialog>();
        LogIn.ChangeAccount("jo", Password, static _ => HxServerManager.Instance.LoadAccount());
        // Set by hand to put the dialog in the middle of a claim whose answer will not come in the
        // new account. The change of account has to reset it, or the dialog would wait on.
        book.isClaiming = true;
        // The purchase for 100 gold is dropped by the change of account, so its callback must not
        // run.
        IAPShop.Instance.BuySpeechBubble(15, 100, static _ => Assert.Fail("Somebody else pays for it"));
        PlayUntil(() => PlayerData.UserID == jo);
        // The menus still show the old account, but the new one would pay for a purchase. So the busy overlay has to cover them.
        Assert.Equal((true, false), (MenuManager.throbbler.IsShowing, book.isClaiming));
        // Set only after the log-in, so that it is the loading of the account that stays
        // unanswered. The overlay has to go away in that case too.
        Line.IsSilent = _ => !isLoaded;
        PlayUntil(static () => !MenuManager.throbbler.IsShowing);
        PlayFor(1);
        // Both accounts began with 150 gold, so 150 shows that the dropped purchase was charged to
        // nobody. Only the failed load leaves a message.
        Assert.Equal((isLoaded ? 0 : 1, 150), (Messages.Count, PlayerData.currency.gold!.serverCachedVal));
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void Gold_buys_goods_and_too_little_buys_nothing()
    {
        Load();
        var goods = HxServerManager.Instance.virtualGoods;
        var answers = new List<HxServerVirtualGoodsData?>();
        goods.BuySpeechBubble(15, answers.Add);
        goods.BuySacks("Common", 2, answers.Add);
        goods.BuyHero((int)Hero.Django, answers.Add);
        PlayUntil(() => answers.Count == 3);
        // The answers come in the order of the calls. 150 gold less the 100 spent leaves 50, too
        // little for the hero, and a refused purchase is answered with null.
        Assert.Equal(["speechBubble_15", "sack_common", null], answers.Select(static answer => answer?.VirtualGoodShortCode));
        Assert.Equal((50, 50), (PlayerData.currency.gold!.visualVal, PlayerData.currency.gold.serverCachedVal));
        Assert.Single(TakeLines(LogLevel.Error));

        // The restart shows that the goods are in the account and not just in the memory of the
        // running game.
        Load();
        Assert.Equal(50, PlayerData.currency.gold!.visualVal);
        Assert.True(SpeechBubbleManager.PlayerOwnsIndex(15));
        Assert.Equal(2, IAPShop.Instance.sackManager.TotalSacksOwnedCount());
    }

    [Fact]
    public void A_timed_reward_can_be_claimed_once_an_hour()
    {
        var reward = new ADWatchTimeBasedEvent();
        StartGame();
        // Before the account is loaded the reward must not be offered, even to a new player who
        // has yet to claim it.
        Assert.False(reward.CanClaim);
        PlayUntil(() => IsLoaded);
        Assert.True(reward.CanClaim);
        reward.Claim();
        PlayUntil(() => Line.IsIdle);
        // The claim adds 5000 to the first 10000 and locks the reward at once.
        Assert.Equal((15000, false), (Chips.visualVal, reward.CanClaim));

        var now = DateTimeOffset.Now;
        // Init takes the time in Unix milliseconds. A time three hours back leaves the reward
        // open, and one two hours ahead keeps it locked.
        reward.Init(now.AddHours(-3).ToUnixTimeMilliseconds());
        Assert.True(reward.CanClaim);
        reward.Init(now.AddHours(2).ToUnixTimeMilliseconds());
        Assert.False(reward.CanClaim);
    }

    [Fact]
    public void An_opened_sack_that_was_not_shown_is_kept_for_the_next_time()
    {
        Load();
        SackData? opened = null;
        HxServerManager.Instance.virtualGoods.BuySacks("Common", 1, null);
        // Sent without waiting for the purchase, so it counts on the service carrying out the two
        // requests in their order.
        HxServerManager.Instance.sacks.RedeemOwnedSack("Common", sack => opened = sack);
        PlayUntil(() => opened is not null);

        // The game restarts before anything has shown the sack, so its contents have to come back
        // from the account as LostSackData.
        Load();
        var lost = IAPShop.Instance.sackManager.LostSackData!;
        Assert.Equal(Contents(opened!), Contents(lost));
        // The account already has the sack's chips. The game doesn't show them until the player has seen the sack's contents.
        Assert.Equal((10000, 11500), (Chips.visualVal, Chips.serverCachedVal));

        // Showing the 1500 chips brings the visible balance up to the service's: 10000 + 1500 =
        // 11500. The restart below checks that the sack is neither offered nor credited again.
        IAPShop.Instance.sackManager.AutoRedeemLostSack(1500, 0);
        Assert.Equal((11500, 0), (Chips.visualVal, IAPShop.Instance.sackManager.TotalSacksOwnedCount()));
        PlayUntil(() => Line.IsIdle);
        Load();
        Assert.Equal((11500, 0, null), (Chips.visualVal, IAPShop.Instance.sackManager.TotalSacksOwnedCount(), IAPShop.Instance.sackManager.LostSackData));

        static IEnumerable<(string, int, int)> Contents(SackData sack) => sack.ParcelsData.Select(static parcel => (parcel.TypeName, parcel.Amount, parcel.ItemIndex));
    }

    [Fact]
    public void The_account_speaks_the_language_of_the_machine_until_the_player_chooses()
    {
        // A new account has no language of its own yet and takes that of the machine.
        Load(language: "Italian");
        Assert.Equal("Italian", LanguageManager.GetCurrentLanguageStr());
        var italian = World.Current.Localisation.Get("speechBubble.1");
        LanguageManager.SetLanguage("English", changeLanguageOnServer: true);
        PlayUntil(() => Line.IsIdle);
        Assert.NotEqual(italian, World.Current.Localisation.Get("speechBubble.1"));
        // The machine still says Italian, but the player's choice has to win over it.
        Load(language: "Italian");
        Assert.Equal("English", LanguageManager.GetCurrentLanguageStr());
    }

    /// <summary>The service stores only the values that it knows by name.</summary>
    [Fact]
    public void All_that_a_save_tells_comes_back()
    {
        Load();
        PlayerData.XpIncriment(1, saveNow: true);
        PlayUntil(() => Line.IsIdle);
        Load();
        // Describes a save right after loading and compares it with what the account has told.
        // Compare lists the names of differing values under Changed, so a value that didn't come
        // back would be named there.
        var save = PlayerDataBackendRequests.Describe();
        PlayerData.Told.Compare(save);
        Assert.Equal("", save.Attributes[AccountEvents.Changed]!.GetValue<string>());
    }

    [Fact]
    public void What_changes_during_a_save_is_saved_by_the_next()
    {
        // The delay keeps the first save under way while the card back is changed below.
        Load(0.2);
        PlayerData.FTUE_HasCompletedIntroTutorials = true;
        PlayerData.shouldSavePlayerData!.CheckIfShouldSave();
        PlayerData.ActionCardBack = "Alpha";
        PlayUntil(() => Line.IsIdle);
        // The first of these calls has to send the change that the running save missed. The second
        // finds nothing new and must not send anything, which makes two saves in all.
        PlayerData.shouldSavePlayerData.CheckIfShouldSave();
        PlayerData.shouldSavePlayerData.CheckIfShouldSave();
        Assert.Equal(2, Line.Sent.Count(static request => request is NamedEvent { EventKey: "player_save" }));
        Load();
        Assert.Equal((true, "Alpha"), (PlayerData.FTUE_HasCompletedIntroTutorials, PlayerData.ActionCardBack));
    }

    [Fact]
    public void A_game_that_was_left_open_takes_nothing_from_a_newer_one()
    {
        Load();
        PlayerData.XpIncriment(500, saveNow: true);
        PlayUntil(() => Line.IsIdle);
        // Saves to the same account as a second game would, while this one keeps its older values.
        // The "changed" entry names the values that the other game has set on purpose.
        Elsewhere(new NamedEvent("player_save").Set("xpGained", 4500).Set("level", 9).Set("icon", 4).Set("favoriteHero", (int)Hero.Granny)
            .Set("customCardsDeck", "[1,5,7]").Set("speechBubbleIndexesActive", "[3,2]")
            .Set("changed", "icon,favoriteHero,customCardsDeck,speechBubbleIndexesActive"));
        PlayerData.ActionCardBack = "Alpha";
        PlayerData.XpIncriment(10, saveNow: true);
        PlayerData.shouldSavePlayerData!.InstantSave();
        PlayUntil(() => Line.IsIdle);

        Load();
        // Experience is added up, not overwritten: 500 + 4500 + 10 = 5010. This game changed only
        // the card back, so its outdated icon, hero, deck and bubbles must not replace the newer
        // ones.
        Assert.Equal((5010, 9, 4, (byte)Hero.Granny, "Alpha"), (PlayerData.XpGet(), PlayerData.LevelGet(), PlayerData.IconIndex, PlayerData.FavoriteHero, PlayerData.ActionCardBack));
        Assert.Equal([1, 5, 7], PlayerData.customCardsDeck);
        Assert.Equal([3, 2], SpeechBubbleManager.IndexesActive);
    }

    [Fact]
    public void A_card_that_was_looked_at_on_one_machine_is_not_new_on_the_next()
    {
        Load();
        // With markAsSeen the call also marks the card. Without it, as in the assert below, it
        // only asks.
        CardsViewerDialog.HasAlreadySeen(CardType.Lasso, markAsSeen: true);
        PlayerData.shouldSavePlayerData!.InstantSave();
        PlayUntil(() => Line.IsIdle);
        // The same device ID opens the same account, while the new folder is empty. What is known
        // there can only come from the account.
        Machine = new(Path.Combine(DataFolder, "new machine")) { DeviceId = Machine.DeviceId };
        Load();
        Assert.Equal((true, false), (CardsViewerDialog.HasAlreadySeen(CardType.Lasso, markAsSeen: false), CardsViewerDialog.HasAlreadySeen(CardType.Taunt, markAsSeen: false)));
    }

    [Fact]
    public void A_card_that_was_looked_at_stays_so_when_the_game_is_closed_with_the_book_open()
    {
        Load();
        CardsViewerDialog.HasAlreadySeen(CardType.Lasso, markAsSeen: true);
        // Restarts without a save, so the mark has to be kept on the machine itself.
        Load();
        Assert.True(CardsViewerDialog.HasAlreadySeen(CardType.Lasso, markAsSeen: false));
        // The next save also tells the account that the card was seen.
        PlayerData.XpIncriment(10, saveNow: true);
        PlayUntil(() => Line.IsIdle);
        Machine = new(Path.Combine(DataFolder, "new machine")) { DeviceId = Machine.DeviceId };
        Load();
        Assert.True(CardsViewerDialog.HasAlreadySeen(CardType.Lasso, markAsSeen: false));
    }

    /// <summary>The service stores only the numbers that it knows by name.</summary>
    [Fact]
    public void Each_number_of_the_profile_comes_back_from_the_account()
    {
        Load();
        // Sets each number to 1 whatever its name, so that one which gets lost on the way to the
        // account or back stands out in the check below.
        PlayerData.Numbers.Take(static _ => 1);
        PlayerData.shouldSavePlayerData!.InstantSave();
        PlayUntil(() => Line.IsIdle);
        Load();
        var loaded = new NamedEvent("");
        PlayerData.Numbers.WriteTo(loaded);
        Assert.All(loaded.Attributes, static number => Assert.Equal(1, (long)number.Value!));
    }

    [Fact]
    public void Whoever_may_not_try_another_password_can_play_as_a_guest()
    {
        const string name = "guessed";
        Register(name);
        // Ten wrong guesses bar the name. The stored password is the right one, yet the next start
        // is turned away as well.
        for (var i = 0; i < 10; i++) Line.Send(new Online.Protocol.Accounts.Authentication(name, "guess"));
        PlayUntil(() => Line.IsIdle);
        StartGame();
        PlayUntil(() => Messages.Count > 0);
        Assert.Equal("loginOrRegister.barred", Messages[^1].textKey);
        // The reconnect brings a new dialog and has to make the first one outdated. The tests
        // below therefore answer the last message, where cancelling means playing as a guest.
        Line.CutFor(1);
        PlayUntil(() => Messages.Count > 1);
        Assert.Single(Questions);
        Messages[^1].onCancel!();
        PlayUntil(() => IsLoaded);
        TakeLines(LogLevel.Error);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_barred_player_reads_that_the_account_can_not_be_opened(bool hasName)
    {
        if (hasName) Register("jo");
        else Load();
        // Bars the account opened just before, by name or by device. Both ways have to end in the
        // same text at the next start.
        Bar();
        StartGame();
        PlayUntil(() => Messages.Count > 0);
        Assert.Equal("loginOrRegister.button.deviceAuth", Messages[0].textKey);
        TakeLines(LogLevel.Error);
    }

    /// <summary>
    /// Starts the game anew on the current Machine and plays until the account is there. Called
    /// again within a test, it serves as a restart that shows what was stored.
    /// </summary>
    private void Load(double delay = 0, string language = "English")
    {
        StartGame(delay, language: language);
        PlayUntil(() => IsLoaded);
    }

    /// <summary>
    /// Opens the device's account first and then gives it a name and the common password. The final
    /// check makes sure that the name is in the prefs, since the next start logs in with it.
    /// </summary>
    private void Register(string name)
    {
        Load();
        LogIn.RegisterUserName(name, Password, name, static _ => { });
        PlayUntil(() => Line.IsIdle);
        Assert.Equal(name, HxPrefs.Instance.GetString("username"));
    }

    /// <summary>
    /// Writes to the prefs without asking the service, so a test can store a wrong password or an
    /// unknown name. It takes effect at the next start.
    /// </summary>
    private static void StoreLogIn(string name, string password = Password)
    {
        HxPrefs.Instance.SetString(HxPrefs.usernameKey, name);
        HxPrefs.Instance.SetPassword(password);
        HxPrefs.Instance.Save();
    }
}
