using System.Collections;
using Faceoff.GameCore.BackendLink.Requests;
using Faceoff.GameCore.Data.Server;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// What the rest of the game knows of the account service: whether it can be reached, whether the account is loaded, and one section for each
/// kind of thing that is kept there. Whenever the service comes within reach, the player is logged in.
/// </summary>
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

    /// <summary>
    /// What happens when the service has refused the stored user name and password. The dialogs that ask for others set it; without them the
    /// device's own account is opened.
    /// </summary>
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

    /// <summary>Whether a web page could not be had; logs why.</summary>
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

    /// <summary>Gives the service time to come within reach, from now on; the player waits.</summary>
    public void StartTimeOut()
    {
        availableCheckStartTime = Now;
        if (!isWaiting) CoroutineRunner.RunCoroutine(TimeOutCoroutine());
    }

    /// <summary>Whether there is still hope for the service: it is there, or its time is not up.</summary>
    public bool CheckIfCanReachServerInPredefinedTime() => isAvailable || !IsTimeUp;

    /// <summary>Logs the player in with the stored user name and password, and loads the account.</summary>
    public void AutoLogIn() => backgroundLogIn.AutoLogIn(OnStoredLogIn);

    /// <summary>Opens the device's own account for a player who can't log in any more, as the next start would do.</summary>
    public void PlayAsGuest()
    {
        isLogInRefused = false;
        backgroundLogIn.DeviceRegistration();
    }

    /// <summary>Loads the account of a player who has logged in by hand.</summary>
    public void LoadAccount() => Account.FetchUserDetails();

    /// <summary>Notes that the player is being logged in, or the account loaded.</summary>
    /// <returns>Tells whether the game has begun anew with that since: then nobody need be asked about this attempt.</returns>
    public Func<bool> BeginAttempt()
    {
        var number = ++attempts;
        return () => number != attempts;
    }

    /// <summary>
    /// Asks the player what to do about a request that has not been answered. When the connection has gone with it, nobody is asked: the next
    /// connection begins with what is missing.
    /// </summary>
    public void AskUnlessDisconnected(Action ask) => MyTween.WaitForAFrame(CoroutineRunner.Instance, () =>
    {
        if (isAvailable) ask();
    });

    /// <summary>Lets the player ask again for what the service has not given. There is no way past it.</summary>
    public static void ShowRetryDialog(Action retry, Func<bool>? isOutdated = null) => _ = new ModalDialogInfo(
        "backendConnectingDialog.error.title", "backendConnectingDialog.error.text", "backendConnectingDialog.error.retry",
        ModalDialogInfo.CANCEL_TEXT_KEY, retry, retry, isOutdated: isOutdated);

    private static bool IsPlayerAsked => Dialog.CurrentDialog is { ClosedByPlayer: false };

    /// <summary>There is no account yet, and what was waited for besides, such as the line, has come.</summary>
    private bool IsSaloonEmpty => !HasFinishedLoadingPlayerData && !IsPlayerAsked && !MenuManager.throbbler.IsUp;

    private bool IsTimeUp => availableCheckStartTime is { } start && Now - start >= AvailableCheckTimeOut;

    private IEnumerator TimeOutCoroutine()
    {
        isWaiting = true;
        // A table plays on without the accounts, and the way to it goes on.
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
        // There is nothing to see in the menus before the first account.
        while (isAvailable ? !HasFinishedLoadingPlayerData && !IsPlayerAsked : !IsTimeUp)
        {
            yield return null;
            // The splash screen stays free, so that the player can tap.
            if (!MenuManager.isSplashScreen && (isSplashScreen || IsSaloonEmpty)) ShowWait();
            isSplashScreen = MenuManager.isSplashScreen;
        }

        isWaiting = false;
        // Who is on the way to a table by now still has to see what is waited for there.
        if (MultiplayerManager.IsAway) MenuManager.throbbler.Hide();
        if (!isAvailable && MultiplayerManager.IsAway)
        {
            HxDebug.LogError("Could Not Reach Server: " + ServerTag);
            availableCheckStartTime = null;
            OnUnableToReachServer();
        }

        NotificationCenter.Post(NotificationType.ShowInfoBar);
        // Nobody is asked at a table. Whoever goes there without an answer is asked anew when back.
        while (!isWaiting && (isAvailable ? IsPlayerAsked : MultiplayerManager.IsAway)) yield return null;
        // Whatever the player has answered, there is nothing to do but wait for the first account.
        if (!isAvailable || !HasFinishedLoadingPlayerData) StartTimeOut();
    }

    /// <summary>Without a line there is nothing to fetch.</summary>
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
