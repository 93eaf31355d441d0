/*
 * Plays the game through the settings window and the account windows that open from it, and checks
 * that choices count at once, survive a restart and follow the account to another machine. Tests
 * use taps and typed text, then compare the windows with `PlayerData`, the stored preferences and
 * the account service. `AskForAccount`, `ChooseName` and `ChoosePassword` form a chain: each one
 * begins at the window where the one before it stops, and closing a window leads back to the
 * offer. Several tests remember `PlayerData.UserID` first, because naming an account must not open
 * another one.
 */
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

public class SettingsDialogTests(House house) : LocalRoadRun(house)
{
    private static float VoiceVolume => SimpleSoundManager.Instance.GetMasterVolume(SimpleSoundManager.SoundType.Voice);

    [Fact]
    public void What_is_set_in_the_menu_counts_at_once_and_on_every_start()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("settingsButton");
        Wait(0.6);
        Look("settings");

        OpenDrawer("sound");
        Look("settings-sound");
        // The volume is checked before the tap as well, so that the 0 afterwards surely comes from
        // the switch.
        Assert.Equal(1f, VoiceVolume);
        Tap("voiceToggle");
        Assert.Equal(0f, VoiceVolume);

        OpenDrawer("profile");
        Look("settings-profile");
        var icon = PlayerData.IconIndex;
        // Typing adds to the "Jo" that is already in the field, and the space at the end is
        // dropped, so the name expected after the restart is "Joanna".
        Write("anna ", "displayNameInput");
        // Two icons further on is another icon as long as there are more than two. The remainder
        // wraps round at the end: with 10 icons, 9 leads to 1.
        Tap($"playerIcon{(icon + 2) % IconsManager.Instance.Count}");
        Wait(1);
        Assert.Equal((icon + 2) % IconsManager.Instance.Count, PlayerData.IconIndex);

        OpenDrawer("reminders");
        Tap("newHeroesNotificationToggle");
        Wait(0.3);
        Look("settings-reminders");
        Assert.True(Says("settings.reminders.none"));
        Assert.Equal(("off", "off", "on"), (Standing("newHeroesNotificationToggle"), Standing("allNotificationsOnToggle"), Standing("dailyTipsNotificationToggle")));
        // The general switch does not follow the single one back: it stays off when the new heroes
        // are on again. Turning off the daily tips then leaves one reminder on and one off, so
        // that the restart can tell the two stored values apart.
        Tap("newHeroesNotificationToggle");
        Assert.Equal(("on", "off"), (Standing("newHeroesNotificationToggle"), Standing("allNotificationsOnToggle")));
        Tap("dailyTipsNotificationToggle");

        OpenDrawer("game");
        Look("settings-game");
        Tap("language_IT");
        Wait(0.3);
        Look("settings-game-other");
        Assert.Equal("Livello 1", MenuManager.Instance.infoBar.xpInfoBarElement.textLabel.Text);
        // The label in the menu changes at once, but the heroes' sayings may come a little later,
        // so they are waited for.
        Until(static () => SpeechBubbleManager.GetString(2) == "Bella mano!", "The heroes speaking Italian");
        Tap("closeButton");
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();

        StartAgain();
        Start(0);
        TapSplash();
        Until(() => CanTap("Play"), "The main menu");
        Assert.Equal(("Italian", "Joanna", (icon + 2) % IconsManager.Instance.Count, 0f), (World.Localisation.Language, PlayerData.LastNameUsed, PlayerData.IconIndex, VoiceVolume));
        Assert.True(SettingsDialogSectionNotifications.IsNewHeroesNotificationOn);
        Assert.False(SettingsDialogSectionNotifications.IsDailyTipsNotificationOn);
        Tap("settingsButton");
        OpenDrawer("sound");
        // Music must still be on. This shows that the voice switch was stored by itself and did
        // not silence everything.
        Assert.Equal(("off", "on"), (Standing("voiceToggle"), Standing("musicToggle")));

        // Settings opened in the menus offer the lessons, which those at a table lack. After a
        // visit to another window, here and again with the account offer below, they must come
        // back in their menu form.
        Tap("settings.data");
        Tap("button.ok");
        Wait(1);
        OpenDrawer("game");
        Assert.True(CanTap("settings.tutorials"));

        OpenDrawer("profile");
        Tap("settings.connect");
        Wait(0.6);
        Tap("closeButton");
        Until(() => CanTap("profile"), "The settings coming back");
        OpenDrawer("game");
        Assert.True(CanTap("settings.tutorials"));
    }

    [Fact]
    public void Who_the_player_is_counts_although_the_game_is_closed_with_the_settings_open()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("settingsButton");
        OpenDrawer("profile");
        var icon = (PlayerData.IconIndex + 2) % IconsManager.Instance.Count;
        // Neither the text field nor the window is closed before the game ends, so name and icon
        // must be stored without the close button.
        Write("anna", "displayNameInput");
        Tap($"playerIcon{icon}");
        CloseWindowAndStart();
        Assert.Equal(("Joanna", icon), (PlayerData.LastNameUsed, PlayerData.IconIndex));
    }

    [Fact]
    public void An_account_gets_a_name_and_a_password_that_open_it_on_another_machine()
    {
        Start(0);
        EnterMenu("Jo");
        // 150 at the start and 850 more make 1000, a sum that tells this account from a new one on
        // the other machine.
        PlayerData.currency.gold!.TryModifyVisualAndServer(850);
        Until(static () => PlayerData.currency.gold.serverCachedVal == 1000, "Some gold to know the account by");
        // A locked hero would not be accepted as favourite, so the last one that is free this week
        // is taken.
        var hero = Enumerable.Range(0, (int)Hero.MAX).Last(HeroBustManager.IsFreeWeeklyHero);
        MenuManager.Instance.heroBustManager.SetFavoriteHeroIfNotLocked((Hero)hero);
        PlayerData.IconIndex = 3;
        // Hero and icon are saved right away, as they must be with the account before the machine
        // changes.
        PlayerData.shouldSavePlayerData!.InstantSave();
        AskForAccount();
        Look("account-offer");
        ChooseName("jo of the west");
        ChoosePassword("secret");
        Look("account-name");
        Tap("button.ok");
        Until(() => CanTap("profile"), "The settings coming back");
        OpenDrawer("profile");
        Assert.True(CanTap("settings.password"));
        Look("account-named");
        // The name for logging in is separate from the one shown to others, which must still be
        // "Jo".
        Assert.Equal("Jo", PlayerData.LastNameUsed);
        Tap("settings.password");
        Until(() => CanTap("confirmation"), "The question for another password");
        Wait(0.5);
        Write("a better secret", "password");
        Write("a better secret", "confirmation");
        Strike(Key.Enter);
        Until(() => CanTap("profile"), "The settings coming back");
        OpenDrawer("game");
        Tap("language_IT");
        Wait(1);

        // Both lines are needed. With the preferences gone but the same machine name, the old
        // account would be found again, as
        // `A_machine_whose_account_has_a_name_says_so_before_it_opens_another_one` shows.
        HxPrefs.Instance.DeleteAll();
        MachineName = "another machine";
        StartAgain();
        Start(0.5);
        EnterMenu("Ann");
        // 150 gold proves that Ann plays on a new account, so the 1000 further down can only come
        // from the log-in.
        Assert.Equal(150, PlayerData.currency.gold.serverCachedVal);
        Tap("settingsButton");
        OpenDrawer("profile");
        Tap("settings.connect");
        Tap("loginOrRegister.button.login");
        Wait(0.6);
        Write("jo of the west", "username");
        Write("a better secret", "password");
        Tap("button.ok");
        Until(static () => PlayerData.currency.gold.serverCachedVal == 1000, "The account");
        Wait(1);
        Look("account-moved");
        // The profile was left open during the log-in, so its row of icons must move to the icon
        // of the account that came in.
        Assert.Equal("playerIcon3", World.FindAll<UiCenterOnChild>().Single().CenteredObject!.Name);
        OpenDrawer("game");
        Assert.True(World.Find("language_IT")!.Require<LanguageIcon>().selected);
        Tap("closeButton");
        Wait(2);
        Look("account-menu");
        AssertInMenu();
        Assert.Equal(("Jo", hero), (PlayerData.LastNameUsed, (int)MenuManager.Instance.heroBustManager.heroSelectorMenu.currentSelected));
    }

    /// <summary>The window can be closed at each of its steps, and the name chosen anew.</summary>
    [Fact]
    public void A_typing_error_in_the_name_can_be_corrected()
    {
        Start(0);
        EnterMenu("Jo");
        var account = PlayerData.UserID;
        AskForAccount();
        // The window is closed once after the name and once after the password. Only the third
        // round is finished, and its name and password are the ones that must be stored, on the
        // same account as before.
        ChooseName("jo of the wets");
        Tap("closeButton");
        ChooseName("jo of the west");
        ChoosePassword("secret");
        Tap("closeButton");
        ChooseName("jo from the west");
        ChoosePassword("a better secret");
        Tap("button.ok");
        Until(() => CanTap("profile"), "The settings coming back");

        StartAgain();
        Start(0);
        // The splash is not tapped: the stored name and password must be enough to load the
        // account.
        Until(static () => IsLoaded, "The silent log-in");
        Assert.Equal((account, "jo from the west", "a better secret"), (PlayerData.UserID, HxPrefs.Instance.GetString(HxPrefs.usernameKey), HxPrefs.Instance.GetPassword()));
    }

    /// <summary>If the service already has the new password, a name sent with the old one would open another, empty account.</summary>
    [Fact]
    public void Another_name_waits_for_a_password_that_is_on_its_way()
    {
        Start(4);
        EnterMenu("Jo");
        var account = PlayerData.UserID;
        AskForAccount();
        ChooseName("jo of the wets");
        Write("secret", "password");
        Write("secret", "confirmation");
        Tap("button.ok");
        // The pause is just over the 4 that `Start` was given. Registering again must then lead to
        // the step after the password first, and not straight to a new name.
        Wait(4.2);
        Tap("closeButton");
        Tap("loginOrRegister.button.register");
        Until(() => CanTap("displayName"), "The step after the password");
        Tap("closeButton");
        ChooseName("jo of the west");
        // A different ID here would mean that the second name had opened another account.
        Assert.Equal(account, PlayerData.UserID);
    }

    /// <summary>The answer to the first name comes while the second name is still on its way.</summary>
    [Fact]
    public void Of_two_names_on_a_slow_line_the_last_one_counts()
    {
        Start(4);
        EnterMenu("Jo");
        // Another player takes the name "ann" beforehand, so that asking for it gets a refusal,
        // which is easy to tell from the answers to the free names.
        Elsewhere("Ann", new Registration("ann", "hers", "Ann"));
        var account = PlayerData.UserID;
        AskForAccount();
        // The answer about this name must not appear in the log-in, which is open by then.
        Ask("ann");
        Wait(1);
        Tap("closeButton");
        Tap("loginOrRegister.button.login");
        Wait(4);
        // The opening message must still be there. If the refusal of "ann" were shown in whatever
        // window is open, it would have replaced this text.
        Assert.True(Says("connectDialog.login.initmsg"));
        Tap("closeButton");
        // The answer about this name must not appear while the player types another name.
        Ask("jo of the wets");
        Wait(1);
        Tap("closeButton");
        Tap("loginOrRegister.button.register");
        Wait(4);
        Assert.True(Says("connectDialog.username.initmsg"));
        // This name is free, and its answer is still outstanding when "ann" is asked for. If that
        // answer were taken for the one about "ann", the window would go on to the password
        // instead of saying that the name is taken.
        Write("jo from the west");
        Tap("button.ok");
        Wait(1);
        Tap("closeButton");
        Ask("ann");
        Until(() => Says("connectDialog.username.error.taken"), "Hearing that somebody has this name");
        Write("jo of the west");
        Tap("button.ok");
        Until(() => CanTap("confirmation"), "The question for a password");
        Assert.Equal((account, "jo of the west"), (PlayerData.UserID, HxPrefs.Instance.GetString(HxPrefs.usernameKey)));
        TakeLines(LogLevel.Error);

        // Sends a name from the offer window and returns without waiting for the answer, unlike
        // `ChooseName`, so that the caller can close the window in between.
        void Ask(string name)
        {
            Tap("loginOrRegister.button.register");
            Wait(0.5);
            Write(name);
            Tap("button.ok");
        }
    }

    [Fact]
    public void Whoever_registers_over_a_bad_line_goes_on_where_it_broke()
    {
        Start(0);
        EnterMenu("Jo");
        var account = PlayerData.UserID;
        AskForAccount();
        // Registrations go unheard until the set is cleared, so the player gets to read that the
        // name was refused.
        Accounts.Unheard.Add(typeof(Registration));
        Tap("loginOrRegister.button.register");
        Wait(0.5);
        Write("jo of the wets");
        Tap("button.ok");
        Until(() => Says("connectDialog.username.error.refused"), "Hearing that it did not work");
        Accounts.Unheard.Clear();
        // The player closes the game, and registers later.
        StartAgain();
        Start(0);
        TapSplash();
        AskForAccount();
        // After the failed attempt the offer must be the one for an account without a name, and
        // another name must still be accepted for the same account.
        Assert.True(Says("loginOrRegister.offer.home"));
        ChooseName("jo of the west");
        // The service disappears after the name was accepted but before a password is chosen. Once
        // it is back, the question for the password must return without a tap.
        Accounts.IsGone = true;
        Wait(12);
        Look("account-gone");
        Accounts.IsGone = false;
        Until(() => CanTap("confirmation"), "The question for a password coming back");
        ChoosePassword("secret");
        Tap("button.ok");
        Until(() => CanTap("profile"), "The settings coming back");
        Assert.Equal(account, PlayerData.UserID);
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void A_machine_whose_account_has_a_name_says_so_before_it_opens_another_one()
    {
        Start(0);
        EnterMenu("Jo");
        // The 10 points mark this account: they are found again after the preferences are deleted,
        // and a new account has 0.
        PlayerData.XpIncriment(10, saveNow: true);
        AskForAccount();
        Assert.True(Says("loginOrRegister.offer.home"));
        ChooseName("jo of the west");
        ChoosePassword("secret");
        Tap("button.ok");
        Until(() => CanTap("profile"), "The settings coming back");

        // The machine name stays the same, so the game finds the account again without any
        // preferences. The offer must then mention its name.
        HxPrefs.Instance.DeleteAll();
        StartAgain();
        Start(0);
        TapSplash();
        AskForAccount();
        Look("account-has-name");
        Assert.Equal(10, PlayerData.XpGet());
        Assert.Contains("jo of the west", MenuManager.Instance.loginOrRegisterDialog.textLabel.Text, StringComparison.Ordinal);

        // Another player begins a new account, but closes the window before choosing a password.
        ChooseName("ann");
        Tap("closeButton");
        Until(() => Says("loginOrRegister.offer.home"), "The offer for the new account");
        Assert.Equal(0, PlayerData.XpGet());
    }

    [Fact]
    public void A_level_that_was_full_when_the_game_was_closed_comes_at_the_next_start()
    {
        Start(0);
        EnterMenu("Jo");
        // Exactly the points needed for level 2 are added and saved, yet the level must still be 1
        // a second later. The step up and its sack are only due at the next start.
        PlayerData.XpIncriment(XPInfoManager.GetXPRequiredToReachNextLevel(1), saveNow: true);
        Wait(1);
        Assert.Equal(1, PlayerData.LevelGet());

        StartAgain();
        Start(0);
        TapSplash();
        Until(static () => PlayerData.LevelGet() == 2, "The new level");
        Until(static () => IAPShop.Instance.sackManager.TotalSacksOwnedCount() > 0, "The sack that it brings");
    }

    [Fact]
    public void Lessons_can_be_taken_again()
    {
        Start(0);
        EnterMenu("Jo");
        Tap("settingsButton");
        OpenDrawer("game");
        Tap("settings.tutorials");
        Wait(0.6);
        Look("settings-lessons");
        Tap("tutorial.bluff");
        Until(static () => FTUEManager.IsInTutorial, "The lesson");
        Wait(3);
        // Leaving the lesson leads back to the choice of lessons it was started from, not to the
        // main menu.
        Tap("leaveTableButton");
        Tap("leaveTable.buttonLeave");
        Until(() => CanTap("tutorial.bluff"), "The choice of lessons");
        Assert.False(FTUEManager.IsInTutorial);
        Tap("closeButton");
        Wait(2);
        AssertInMenu();
    }

    [Fact]
    public void At_a_table_settings_count_at_once_and_whoever_logs_out_there_keeps_the_chips()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        Until(() => Chips == 9000, "Paying for the seat");
        var hand = GameController.Instance.avatars[0].handRankLabel.Object;
        Assert.True(hand.IsActive);
        var chance = GameController.Instance.winPercentageIndicator.Object;
        Until(() => chance.Require<UiLabel>().Text.Contains(WordsOf("seat.winPercentage"), StringComparison.Ordinal), "The chance to win");
        Look("table-chance");
        Tap("settingsButton");
        OpenDrawer("game");
        Look("settings-table");
        // At a table the settings leave out language and lessons, which belong to the menus.
        Assert.False(CanTap("language_IT") || CanTap("settings.tutorials"));
        Tap("enableHandRankToggle");
        Assert.False(hand.IsActive);
        Tap("enableWinPercentageIndicatorToggle");
        Assert.False(chance.IsActive);

        Tap("settings.logout");
        Wait(0.6);
        Look("log-out");
        // Cancelling must leave the game running. Only the second attempt, confirmed with the
        // button, may ask it to quit.
        Tap("button.cancel");
        Wait(0.6);
        Assert.False(World.Machine.IsQuitRequested);
        Tap("settings.logout");
        // The stack is read just before confirming, because play may change it until then. With
        // 950 chips at the table, 9950 must be there after the next start.
        var wealth = 9000 + GameController.Instance.LocalPlayer.ChipStack;
        Tap("button.ok");
        Assert.True(World.Machine.IsQuitRequested);

        StartAgain();
        // The hand ranks were switched off above, so reading 1 shows that logging out removed the
        // player's choice and the default given here applies. This is checked before `Start`,
        // while nobody has logged in again.
        Assert.Equal((1, ""), (HxPrefs.Instance.GetInt(SettingsDialog.enableHandRanksKey, 1), HxPrefs.Instance.GetString("LastNameUsed")));
        Start(0);
        TapSplash();
        Until(() => IsLoaded && Chips == wealth, "The stack coming back");
    }

    /// <summary>Settings that were opened at a table would lack language, lessons and account in the menus.</summary>
    [Fact]
    public void Settings_that_are_open_as_a_table_ends_close_with_it()
    {
        Start(0);
        EnterMenu("Jo");
        GoToTable("Min");
        Tap("settingsButton");
        Wait(1);
        // The table is left directly and not through a button, so the settings are still open when
        // it ends.
        GameController.Instance.LeaveTable();
        Until(() => CanTap("Play"), "The main menu");
        Wait(2);
        AssertInMenu();
    }

    /// <summary>Goes from the main menu to the offer of a name and a password.</summary>
    private void AskForAccount()
    {
        Tap("settingsButton");
        OpenDrawer("profile");
        Tap("settings.connect");
        Wait(0.6);
    }

    /// <summary>
    /// Begins at the offer window and ends at the question for a password. The name must be one the
    /// service accepts, as a refused one never gets there. Enter is struck instead of tapping the
    /// button, so the keyboard is tried as well.
    /// </summary>
    private void ChooseName(string name)
    {
        Tap("loginOrRegister.button.register");
        Wait(0.5);
        Write(name);
        Strike(Key.Enter);
        Until(() => CanTap("confirmation"), "The question for a password");
        Wait(0.5);
    }

    /// <summary>
    /// Begins where `ChooseName` ends and stops at the question for the displayed name. The caller
    /// decides whether to confirm that step or to close the window.
    /// </summary>
    private void ChoosePassword(string password)
    {
        Write(password, "password");
        Write(password, "confirmation");
        Tap("button.ok");
        Until(() => CanTap("displayName"), "The question for the name");
        Wait(0.5);
    }

    /// <summary>Returns whether a switch shows "on" or "off".</summary>
    private string Standing(string toggle)
    {
        var shown = World.Find(toggle)!.Require<SettingsToggle>();
        // Exactly one of the two pictures may be visible. Without this check, a switch showing
        // both would pass for "on" and one showing neither for "off".
        Assert.NotEqual(shown.on.IsActive, shown.off.IsActive);
        return shown.on.IsActive ? "on" : "off";
    }
}
