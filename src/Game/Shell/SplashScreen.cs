using System.Collections;
using System.Globalization;
using Faceoff.Engine.Device;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The first thing that runs: it finds out whether this build may still play, brings in the rest of the game and waits for the player, who
/// opens the main menu with a tap.
/// </summary>
public sealed class SplashScreen : Component
{
    private const float FadeTime = 0.15f;
    private const float TimeBetweenChecks = 1f;

    /// <summary>There as soon as a tap leads on.</summary>
    public SceneObject tapToContinueLabel { get; set; } = null!;

    /// <summary>The splash screen's own message box: the game's does not exist yet.</summary>
    public SceneObject modalDialog { get; set; } = null!;

    /// <summary>Once the game is there, the sun comes up over it.</summary>
    public Action? sunrise { get; set; }

    /// <summary>The player has tapped.</summary>
    public void Close()
    {
        if (!MenuManager.isSplashScreen || !tapToContinueLabel.IsActive) return;
        CoroutineRunner.RunCoroutine(UnloadCoroutine());
        MenuManager.isSplashScreen = false;
        MenuManager.Instance.RandomFavoriteHeroAnimationManualSet(true);
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        if (Dialog.CurrentDialog is { } open) StateManager.Instance.CurrentState = open.CurrentState;
    }

    /// <summary>The service has not come up, and without it nothing goes on: asks the player to try again.</summary>
    public void OnServiceMissing(Action retry) => StartRoutine(ShowMessage(() => HxServerManager.ShowRetryDialog(retry)));

    /// <summary>The game can't keep anything on this machine, or not read what it has kept.</summary>
    /// <param name="reason">What is wrong: the part of the text keys that differs.</param>
    /// <param name="place">The folder or file.</param>
    /// <param name="retry">Tries once more.</param>
    public void OnDiskTrouble(string reason, string place, Action retry) => StartRoutine(ShowMessage(() => _ = new ModalDialogInfo(
        "splashscreen.disk.title", World.Localisation.Format($"splashscreen.disk.{reason}", place), "button.retry", "button.quit", retry, World.Machine.Quit)));

    /// <summary>Another game on this machine plays with the same account and the same chips.</summary>
    public void OnAlreadyOpen() => StartRoutine(Refuse("alreadyOpen"));

    protected override void OnCreate()
    {
        ZoreCopyAndRun.PrepareForMultiInstance();
        tapToContinueLabel.IsActive = false;
        MenuManager.isSplashScreen = true;
        MenuManager.throbbler.SwitchRoot(Object);
        StartRoutine(LoadGameCoroutine());
    }

    /// <summary>Wherever the pointer is, and whether or not there is one.</summary>
    protected override void OnUpdate()
    {
        var keys = World.Machine.Keyboard;
        if (keys.WentDown(Key.Enter) || keys.WentDown(Key.Space)) Close();
    }

    protected override void OnDestroy() => MenuManager.isSplashScreen = false;

    private IEnumerator LoadGameCoroutine()
    {
        // This screen is seen first. Then the game is built while the service wakes up, and stays without effect until it may be played.
        yield return null;
        HxDebug.Log("The splash screen is up");
        var load = World.Load(GameScene.Create(), CoroutineRunner.Instance);
        load.MayActivate = false;
        // When nobody answers, the connectivity poll soon tells the player so, and when somebody does again.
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

        // From here on the game's own box shows the messages.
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
        // While it faded it would take the first tap.
        overlay.InstantHide();
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.SplashScreen);
    }

    /// <summary>Tells the player why this game can't be played. It can only be closed then.</summary>
    private IEnumerator Refuse(string reason)
    {
        Action quit = World.Machine.Quit;
        return ShowMessage(() => _ = new ModalDialogInfo(
            $"splashscreen.{reason}.title", $"splashscreen.{reason}.text", "button.quit", cancelButtonTextKey: null, onOk: quit, showClosebutton: false));
    }

    private IEnumerator ShowMessage(Action show)
    {
        modalDialog.IsActive = true;
        // A box that has just been made listens from its first frame on.
        yield return null;
        show();
    }

    private IEnumerator UnloadCoroutine()
    {
        var scene = Object;
        var panel = scene.Require<UiPanel>();
        for (var left = 1f; left > 0f; left -= Clock.UnscaledDelta / FadeTime)
        {
            // Mostly gone at once, so that the eye finds the menu.
            panel.Alpha = left * left;
            yield return null;
        }

        scene.Destroy();
        HxDebug.Log("The main menu is free");
        if (GoogleSheetDataPuller.Instance.ToggleOnBootGetFromGoogleSheet) GoogleSheetDataPuller.Instance.Pull();
    }
}
