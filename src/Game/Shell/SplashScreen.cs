using System.Collections;
using System.Globalization;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The first screen of the game. It checks whether this build is still supported, loads the rest of the game, and opens the main menu when the player taps.
/// </summary>
public sealed class SplashScreen : Component
{
    private const float FadeTime = 0.15f;
    private const float TimeBetweenChecks = 1f;

    /// <summary>Asks the player to tap. Shown when the game is loaded.</summary>
    public SceneObject tapToContinueLabel { get; set; } = null!;

    /// <summary>The splash screen's own message box, as that of the game isn't loaded yet.</summary>
    public SceneObject modalDialog { get; set; } = null!;

    /// <summary>Starts the sunrise on the splash screen, when the game is loaded.</summary>
    public Action? sunrise { get; set; }

    /// <summary>Opens the main menu after a tap, if the game is loaded.</summary>
    public void Close()
    {
        if (!MenuManager.isSplashScreen || !tapToContinueLabel.IsActive) return;
        CoroutineRunner.RunCoroutine(UnloadCoroutine());
        MenuManager.isSplashScreen = false;
        MenuManager.Instance.RandomFavoriteHeroAnimationManualSet(true);
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        if (Dialog.CurrentDialog is { } open) StateManager.Instance.CurrentState = open.CurrentState;
    }

    /// <summary>Says that the service on this machine has not started, and lets the player try again.</summary>
    public void OnServiceMissing(Action retry) => StartRoutine(ShowMessage(() => HxServerManager.ShowRetryDialog(retry)));

    /// <summary>Says that the game can't store its data on this machine, or can't read them.</summary>
    /// <param name="reason">The last part of the message's text key: "damaged" or "locked".</param>
    /// <param name="place">The folder or file that can't be read or written.</param>
    /// <param name="retry">Called when the player wants to try again.</param>
    public void OnDiskTrouble(string reason, string place, Action retry) => StartRoutine(ShowMessage(() => _ = new ModalDialogInfo(
        "splashscreen.disk.title", World.Localisation.Format($"splashscreen.disk.{reason}", place), "button.retry", "button.quit", retry, World.Machine.Quit)));

    /// <summary>Refuses to start, as another game on this machine is using the same account.</summary>
    public void OnAlreadyOpen() => StartRoutine(Refuse("alreadyOpen"));

    protected override void OnCreate()
    {
        ZoreCopyAndRun.PrepareForMultiInstance();
        tapToContinueLabel.IsActive = false;
        MenuManager.isSplashScreen = true;
        MenuManager.throbbler.SwitchRoot(Object);
        StartRoutine(LoadGameCoroutine());
    }

    /// <summary>Lets Enter and the space bar open the main menu, too.</summary>
    protected override void OnUpdate()
    {
        var keys = World.Machine.Keyboard;
        if (keys.WentDown(Key.Enter) || keys.WentDown(Key.Space)) Close();
    }

    protected override void OnDestroy() => MenuManager.isSplashScreen = false;

    private IEnumerator LoadGameCoroutine()
    {
        // Show this screen before the game is loaded.
        yield return null;
        HxDebug.Log("The splash screen is up");
        var load = World.Load(GameScene.Create(), CoroutineRunner.Instance);
        load.MayActivate = false;
        // Ask the service whether it supports this build, until it answers.
        do
        {
            yield return Wait.Until(static () => OnlineServices.Instance.IsConnected && ConnectivityPollManager.Instance.HasInternet);
            yield return VersionChecker.CheckCoroutine();
            if (VersionChecker.IsUnanswered) yield return Wait.Seconds(TimeBetweenChecks);
        }
        while (VersionChecker.IsUnanswered);

        if (!VersionChecker.mirabexWebAuth)
        {
            yield return Refuse("versionMismatch");
            yield break;
        }

        // Hide the splash screen's message box, as the game has its own.
        modalDialog.IsActive = false;
        load.MayActivate = true;
        var overlay = MenuManager.throbbler;
        overlay.Loading();
        while (!load.IsDone)
        {
            var percent = (int)(load.Progress / SceneLoad.Built * 100f);
            overlay.AddToLabelText("", string.Create(CultureInfo.InvariantCulture, $" {percent}%"));
            yield return null;
        }

        yield return null;
        tapToContinueLabel.IsActive = true;
        sunrise?.Invoke();
        HxDebug.Log("Waiting for a tap");
        CoroutineRunner.RunCoroutine(Rehearsal.Of(Interface.Instance.MenuHome, Interface.Instance.DialogHome, GameController.Instance.gameView));
        // While it fades, the overlay would block the player's tap.
        overlay.InstantHide();
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.SplashScreen);
    }

    /// <summary>Tells the player why the game can't be played. The only button quits the game.</summary>
    private IEnumerator Refuse(string reason)
    {
        Action quit = World.Machine.Quit;
        return ShowMessage(() => _ = new ModalDialogInfo(
            $"splashscreen.{reason}.title", $"splashscreen.{reason}.text", "button.quit", cancelButtonTextKey: null, onOk: quit, showClosebutton: false));
    }

    private IEnumerator ShowMessage(Action show)
    {
        modalDialog.IsActive = true;
        // Wait for a frame, in which the new dialog is set up.
        yield return null;
        show();
    }

    private IEnumerator UnloadCoroutine()
    {
        var scene = Object;
        var panel = scene.Require<UiPanel>();
        for (var left = 1f; left > 0f; left -= Clock.UnscaledDelta / FadeTime)
        {
            // Fade quickly at first, so that the menu is visible early.
            panel.Alpha = left * left;
            yield return null;
        }

        scene.Destroy();
        HxDebug.Log("The main menu is free");
        if (GoogleSheetDataPuller.Instance.ToggleOnBootGetFromGoogleSheet) GoogleSheetDataPuller.Instance.Pull();
    }
}
