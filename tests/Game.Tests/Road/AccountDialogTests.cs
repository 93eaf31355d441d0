/*
 * Tests the start of the game and its log-in dialogs by tapping and typing as a player would,
 * against the service that House runs for the class. Start begins a run, its first argument being
 * the delay of the service's answers, and StartAgain ends it so that the next Start meets what was
 * saved. Until waits for a state and names it for the failure message. Tests that provoke refusals
 * end by taking the expected errors out of the log. The tests share one service, so the accounts
 * they register need names of their own.
 */
using Faceoff.Engine.Device;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Road;

/// <summary>What happens to players whose account or build is not in order.</summary>
public class AccountDialogTests(House house) : RoadRun(house)
{
    [Fact]
    public void A_build_that_may_no_longer_play_gets_no_further()
    {
        Start(0, pages: "nowhere/");
        Until(() => CanTap("button.quit"), "The message that this build doesn't fit the service");
        Wait(0.6);
        Look("other-version");
        // The menu must not even have been created behind the message.
        Assert.Null(MenuManager.InstanceIfAny);
        // The player must also be able to quit by closing the window.
        Assert.True(World.Machine.MayClose!());
        Tap("button.quit");
        Assert.True(World.Machine.IsQuitRequested);
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void A_service_that_is_not_there_at_the_start_does_not_make_the_build_too_old()
    {
        // The test counts on nothing answering at this address. The game must then wait instead of
        // showing the message about the build, and go on by itself after Connect.
        Start(0, pages: "http://127.0.0.1:9/");
        Until(() => MenuManager.throbbler.IsShowing, "Being told to wait");
        Look("nobody-there");
        Connect();
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        Tap("Touch Area");
        Until(() => IsLoaded, "The account loading");
        TakeLines(LogLevel.Error);
    }

    [Fact]
    public void A_new_account_is_made_step_by_step_and_opens_by_itself_the_next_time()
    {
        // Eight hexadecimal digits of a new GUID keep the name from colliding with accounts that
        // other runs of the tests make on the same service.
        var name = "jo" + Guid.NewGuid().ToString("N")[..8];
        EnterAsGuest();
        var dialog = MenuManager.Instance.connectDialog;
        MenuManager.Instance.loginOrRegisterDialog.OnRegisterDialog();
        Wait(0.5);
        Tap("button.ok");
        Assert.Equal("connectDialog.username.error.empty", dialog.messageLabel.Key);
        // The spaces around the name must be dropped: the last assertion expects the stored name
        // without them.
        Write($" {name} ");
        Look("register");
        Tap("button.ok");

        Until(() => dialog.currentState == ConnectDialog.State.password, "The question for a password");
        Wait(0.1);
        Write("pä55 Wörd", "password");
        // Differs from the password only in the case of one letter, so the comparison must be
        // exact. The umlauts and the space must also survive the way to the service and back.
        Write("pä55 wörd", "confirmation");
        Tap("button.ok");
        Assert.Equal("connectDialog.password.error.nomatch", dialog.messageLabel.Key);
        Look("no-match");
        Write("pä55 Wörd");
        Tap("button.ok");
        Until(() => dialog.currentState == ConnectDialog.State.displayName, "The question for the name");
        Wait(0.1);
        Write("Joanna");
        Tap("button.ok");
        Until(() => CanTap("Play"), "The main menu");

        StartAgain();
        Start(0);
        // Nothing is tapped after this start, so the account can only load with the stored name
        // and password.
        Until(() => IsLoaded, "The silent log-in");
        Assert.Equal((name, "Joanna"), (HxPrefs.Instance.GetString(HxPrefs.usernameKey), PlayerData.LastNameUsed));
    }

    /// <param name="triesAnother">Whether the player first tries another password, and closes the dialog before the answer.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(5, true)]
    public void Whoever_is_refused_with_the_stored_password_can_play_as_a_guest(double delay, bool triesAnother = false)
    {
        EnterAsGuest();
        // Replaces the guest's stored log-in with one that the service refuses. Save is needed for
        // it to outlast StartAgain.
        HxPrefs.Instance.SetString(HxPrefs.usernameKey, "nobody");
        HxPrefs.Instance.SetPassword("wrong");
        HxPrefs.Instance.Save();

        StartAgain();
        Start(delay);
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        Tap("Touch Area");
        Until(() => CanTap("loginOrRegister.button.guest"), "The question who is there");
        Wait(0.5);
        Look("refused");
        if (triesAnother)
        {
            Tap("loginOrRegister.button.login");
            Wait(0.6);
            Write("nobody");
            Write("wrong again", "password");
            Tap("button.ok");
            // With a delay of 5, the dialog is closed long before the refusal arrives, so that
            // late answer must not disturb the guest's log-in below.
            Strike(Key.Escape);
            Wait(0.6);
        }

        Tap("loginOrRegister.button.guest");
        Wait(1);
        // Without a delay, the service may already have answered, so the waiting sign may be gone.
        Assert.True(delay == 0 || MenuManager.throbbler.IsShowing);
        Until(() => CanTap("Play"), "The main menu");
        AssertInMenu();
        // The name given on the first entry must survive the refused log-in.
        Assert.Equal("Jo", PlayerData.LastNameUsed);
        TakeLines(LogLevel.Error);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_refused_with_the_stored_password_can_log_in_with_the_right_one(bool isWebAccount)
    {
        var name = "jo" + Guid.NewGuid().ToString("N")[..8] + (isWebAccount ? "@example.org" : "");
        EnterAsGuest();
        var isRegistered = false;
        HxServerManager.Instance.loginAndRegistrationHandler.RegisterUserName(name, "right", "Jo", _ => isRegistered = true);
        Until(() => isRegistered, "Registering");
        // Set after registering, so that the wrong password is the one the next start finds.
        HxPrefs.Instance.SetPassword("wrong");
        HxPrefs.Instance.Save();

        StartAgain();
        Start(1);
        Until(() => IsThere("Tap to Continue"), "The splash screen leading on");
        Tap("Touch Area");
        Tap("loginOrRegister.button.login");
        Wait(0.6);
        Write(name);
        Write("wrong again", "password");
        Tap("button.ok");
        Until(() => MenuManager.Instance.connectDialog.messageLabel.Key == "connectDialog.login.error.invalid", "Being refused");
        Look("login");
        // Makes the service refuse the log-in as such. The right password then has to bring
        // another message than the wrong one did, and the player must be able to try again once
        // the refusal is lifted.
        Accounts.Refused.Add(typeof(Authentication));
        Write("right");
        Tap("button.ok");
        Until(() => MenuManager.Instance.connectDialog.messageLabel.Key == "connectDialog.login.error.refused", "Hearing that it did not work");
        Accounts.Refused.Clear();
        if (isWebAccount)
        {
            // A web account hands its name and password straight to the dialog, while the other
            // case types the password again and taps.
            MenuManager.Instance.connectDialog.MirabexLogIn(name, "right");
        }
        else
        {
            Write("right");
            Tap("button.ok");
        }

        // The delay of 1 keeps the answer away long enough for the waiting sign to be seen.
        Until(() => MenuManager.throbbler.IsShowing, "Being told to wait", 5);
        Until(() => CanTap("Play"), "The main menu");
        TakeLines(LogLevel.Error);
    }

    private void EnterAsGuest()
    {
        Start(0);
        EnterMenu("Jo");
        Until(() => CanTap("Play"), "The main menu");
    }
}
