using System.Collections;
using Faceoff.GameCore.BackendLink.Requests;
using Faceoff.GameCore.Data.Server;

namespace Faceoff.GameCore.Backend;

/// <summary>Gives all parts of the game access to the account service. Logs the player in whenever the service can be reached again.</summary>
public sealed class HxServerManager : HxInstance<HxServerManager>
{
    private const string ServerTag = "Account service";
    private const double AvailableCheckTimeOut = 10;

    private double? availableCheckStartTime;
    private bool isWaiting;
    private bool isLogInRefused;
    private int attempts;

    public HxServerManager() => OnLogInRefused = backgroundLogIn.DeviceRegistration;

    /// <summary>Whether the service can be reached at the moment.</summary>
    public bool isAvailable { get; private set; }

    /// <summary>Whether the account has been loaded in this run.</summary>
    public bool HasFinishedLoadingPlayerData => Account.HasFinishedLoadingPlayerData;

    /// <summary>Called when the service has refused the stored user name and password. By default, opens the device's own account.</summary>
    public Action OnLogInRefused { get; set; }

    public HxHomeServer hxHomeServer { get; } = new();
    public HxServerCallbackHandler callbackHandler { get; } = new();
    public HxServerLoginAndRegistrationHandler loginAndRegistrationHandler { get; } = new();
    public BackgroundLogIn backgroundLogIn { get; } = new();
    public HxServerAchievementsAndMissions achievementsAndMissions { get; } = new();
    public HxServerLeaderboards leaderboards { get; } = new();
    public HxServerSpeechBubbles speechBubbles { get; } = new();
    public HxServerVirtualGoods virtualGoods { get; } = new();
    public HxServerIAPPurchase iapPurchase { get; } = new();
    public HxServerSacks sacks { get; } = new();

    private static UserBackendRequests Account => BackendManager.Instance.eventHandler.userRequests;

    private static double Now => World.Current.Clock.Time;

    /// <summary>Returns whether a web request has failed, and logs why.</summary>
    public static bool WebRequestHasErrors(WebRequest webRequest)
    {
        if (webRequest.Error.Length == 0) return false;
        HxDebug.LogError(webRequest.Error);
        return true;
    }

    /// <summary>Begins to look for the service. The game scene calls it once.</summary>
    public void Start()
    {
        BackendManager.Instance.Start(OnAvailable);
        StartTimeOut();
        callbackHandler.Init();
    }

    /// <summary>Starts the time-out for reaching the service. In the menus, the player waits until the account is loaded or the time-out is over.</summary>
    public void StartTimeOut()
    {
        availableCheckStartTime = Now;
        if (!isWaiting) CoroutineRunner.RunCoroutine(TimeOutCoroutine());
    }

    /// <summary>Returns false only if the service can't be reached and the time-out for reaching it is over.</summary>
    public bool CheckIfCanReachServerInPredefinedTime() => isAvailable || !IsTimeUp;

    /// <summary>Logs the player in with the stored user name and password, and loads the account.</summary>
    public void AutoLogIn() => backgroundLogIn.AutoLogIn(OnStoredLogIn);

    /// <summary>Opens the device's own account for a player who can't or won't log in with a name.</summary>
    public void PlayAsGuest()
    {
        isLogInRefused = false;
        backgroundLogIn.DeviceRegistration();
    }

    /// <summary>Loads the account of a player who has logged in by hand.</summary>
    public void LoadAccount() => Account.FetchUserDetails();

    /// <summary>Begins an attempt to log in or load the account. All earlier attempts are then outdated.</summary>
    /// <returns>A function that returns whether a newer attempt has begun. Dialogs about a failure of this one are then outdated.</returns>
    public Func<bool> BeginAttempt()
    {
        var number = ++attempts;
        return () => number != attempts;
    }

    /// <summary>
    /// Asks the player what to do about a failed request, unless the connection is lost: after the reconnect, the game itself repeats what is missing.
    /// </summary>
    public void AskUnlessDisconnected(Action ask) => MyTween.WaitForAFrame(CoroutineRunner.Instance, () =>
    {
        if (isAvailable) ask();
    });

    /// <summary>Shows a dialog in which the player can only repeat a failed request.</summary>
    public static void ShowRetryDialog(Action retry, Func<bool>? isOutdated = null) => _ = new ModalDialogInfo(
        "backendConnectingDialog.error.title", "backendConnectingDialog.error.text", "backendConnectingDialog.error.retry",
        ModalDialogInfo.CANCEL_TEXT_KEY, retry, retry, isOutdated: isOutdated);

    private static bool IsPlayerAsked => Dialog.CurrentDialog is { ClosedByPlayer: false };

    /// <summary>Whether the menus are empty: no account is loaded yet, and neither a dialog nor the waiting sign is shown.</summary>
    private bool IsSaloonEmpty => !HasFinishedLoadingPlayerData && !IsPlayerAsked && !MenuManager.throbbler.IsUp;

    private bool IsTimeUp => availableCheckStartTime is { } start && Now - start >= AvailableCheckTimeOut;

    private IEnumerator TimeOutCoroutine()
    {
        isWaiting = true;
        // The player can play at a table without the account service. So the time-out for the service starts only away from the table.
        while (!isAvailable && !MultiplayerManager.IsAway)
        {
            availableCheckStartTime = Now;
            yield return null;
        }

        if (isAvailable && HasFinishedLoadingPlayerData)
        {
            isWaiting = false;
            yield break;
        }

        NotificationCenter.Post(NotificationType.HideInfoBar);
        var isSplashScreen = MenuManager.isSplashScreen;
        if (!isSplashScreen) ShowWait();
        // Wait until the account is loaded or a dialog asks the player something. If the service can't be reached, wait until the time-out.
        while (isAvailable ? !HasFinishedLoadingPlayerData && !IsPlayerAsked : !IsTimeUp)
        {
            yield return null;
            // Never cover the splash screen with the waiting sign: the player has to tap that screen.
            if (!MenuManager.isSplashScreen && (isSplashScreen || IsSaloonEmpty)) ShowWait();
            isSplashScreen = MenuManager.isSplashScreen;
        }

        isWaiting = false;
        // Hide the waiting sign, unless it now shows the wait for a table.
        if (MultiplayerManager.IsAway) MenuManager.throbbler.Hide();
        if (!isAvailable && MultiplayerManager.IsAway)
        {
            HxDebug.LogError("Could Not Reach Server: " + ServerTag);
            availableCheckStartTime = null;
            OnUnableToReachServer();
        }

        NotificationCenter.Post(NotificationType.ShowInfoBar);
        // Wait until the player has answered the open dialog. In the dialog about an unreachable service, the answer sets `isWaiting`.
        while (!isWaiting && (isAvailable ? IsPlayerAsked : MultiplayerManager.IsAway)) yield return null;
        if (!isAvailable || !HasFinishedLoadingPlayerData) StartTimeOut();
    }

    /// <summary>Shows that the game waits for the service, or for an internet connection.</summary>
    private static void ShowWait()
    {
        if (ConnectivityPollManager.Instance.HasInternet) MenuManager.throbbler.ConnectToBackend();
        else MenuManager.throbbler.WaitingForInternet();
    }

    private void OnUnableToReachServer() => ShowRetryDialog(
        () =>
        {
            if (isAvailable) return;
            HxDebug.LogSF("Waiting for another {0}sec...", AvailableCheckTimeOut);
            StartTimeOut();
        },
        isOutdated: () => isAvailable || !MultiplayerManager.IsAway);

    private void OnAvailable(bool isAvailable)
    {
        this.isAvailable = isAvailable;
        HxDebug.LogSF("{0} Available? {1}", ServerTag, isAvailable);
        if (!isAvailable) StartTimeOut();
        else if (!loginAndRegistrationHandler.IsLoggedIn) LogIn();
        else if (Account.IsLoading) Account.FetchUserDetails();
    }

    private void LogIn()
    {
        HxPrefs.Instance.TurnTo(OnlineServices.Instance.Name);
        if (HxPrefs.Instance.HasKey(HxPrefs.usernameKey)) AutoLogIn();
        else if (isLogInRefused) OnLogInRefused();
        else backgroundLogIn.DeviceRegistration();
    }

    private void OnStoredLogIn(bool isLoggedIn)
    {
        isLogInRefused = !isLoggedIn;
        if (isLoggedIn) Account.FetchUserDetails();
        else OnLogInRefused();
    }
}
