using Faceoff.Engine.Ui;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The dialog for names and passwords: to log in, to create an account step by step, to change the password, and to choose the name that others see.
/// </summary>
public sealed partial class ConnectDialog : Component
{
    public enum State
    {
        username = 0,
        password = 1,
        displayName = 2,
        login = 3,
    }

    private RegistrationPanel currentPanel = null!;
    private bool isWaiting;

    public UiLabel titleLabel { get; set; } = null!;

    /// <summary>The text that tells the player what to do, or what went wrong.</summary>
    public UiLabel messageLabel { get; set; } = null!;

    public RegistrationPanel[] registrationPanels { get; set; } = [];

    public Dialog thisDialog { get; set; } = null!;

    /// <summary>The step with which the dialog opens.</summary>
    public State startAtState { get; set; } = State.login;

    public State currentState => currentPanel.state;

    private static HxServerLoginAndRegistrationHandler Account => HxServerManager.Instance.loginAndRegistrationHandler;

    /// <summary>
    /// Opens the dialog at <see cref="startAtState"/>. Exception: while the service handles the password or log-in of a newly created account, the
    /// dialog stays at its present step.
    /// </summary>
    public void Show()
    {
        if (!isWaiting) isRegistering = false;
        thisDialog.Show();
    }

    /// <summary>Lets a player who is logged in choose another password.</summary>
    public void ShowPasswordChange()
    {
        startAtState = State.password;
        Show();
    }

    /// <summary>Connects to the chosen table. A player without a name is asked for one instead.</summary>
    public void OnConnectButtonMsg()
    {
        if (!ShowSetDisplayNameDialogIfEmpty()) MultiplayerManager.Instance.Connect(PlayerData.LastNameUsed);
    }

    /// <summary>Asks for the player's name if there is none.</summary>
    /// <returns>Whether the player is being asked.</returns>
    public bool ShowSetDisplayNameDialogIfEmpty()
    {
        if (PlayerData.LastNameUsed.Length > 0) return false;
        startAtState = State.displayName;
        Show();
        return true;
    }

    /// <summary>Asks the player how to log in, as the stored user name or password is no longer valid.</summary>
    public void OnLogInRefused()
    {
        thisDialog.Close();
        MenuManager.Instance.loginOrRegisterDialog.Show();
    }

    public void OnOkButton()
    {
        if (isWaiting || !DoLabelChecks()) return;
        var (first, second) = (currentPanel.Primary.Value, currentPanel.Secondary?.Value ?? "");
        switch (currentState)
        {
            case State.username:
                Register(first);
                break;
            case State.password:
                SetPassword(first, second);
                break;
            case State.displayName:
                SetDisplayName(first);
                break;
            case State.login:
                Login(first, second);
                break;
        }
    }

    public void OnCloseButton() => thisDialog.ClosedByPlayerMsg();

    /// <summary>Opens the web page for a new password.</summary>
    public void OnForgotPasswordButton() => Browser.OpenPage(WebPages.NewPassword);

    protected override void OnEnable()
    {
        // This also runs when the dialog reappears after another dialog was closed. Don't restart the creation of an account then.
        if (isRegistering) return;
        isWaiting = false;
        // Raise the number of the latest request for a user name, so that a late answer to an older one is ignored.
        namesAskedFor++;
        foreach (var panel in registrationPanels) panel.Init();
        StateSwitch(startAtState);
    }

    private void StateSwitch(State state)
    {
        HxDebug.LogSF("Connection Dialog: Switching state to: {0}", state);
        foreach (var panel in registrationPanels)
        {
            panel.SetActive(panel.state == state);
            if (panel.state == state) currentPanel = panel;
        }

        (titleLabel.Key, messageLabel.Key) = (currentPanel.titleMsg, currentPanel.initMsg);
        // Wait for a frame, as a field can't be selected in the frame in which it is activated.
        MyTween.WaitForAFrame(this, currentPanel.Primary.input.Select);
    }

    private bool DoLabelChecks()
    {
        if (Array.TrueForAll(currentPanel.labelInputData, static line => line.ValueCheckOk)) return true;
        Complain("error.empty");
        return false;
    }

    /// <summary>Shows an error, and lets the player correct the last field.</summary>
    private void Complain(string customKey)
    {
        messageLabel.Key = currentPanel.CustomLocalisationKey(customKey);
        currentPanel.labelInputData[^1].input.Select();
    }

    /// <summary>Hides the input fields until the service has answered.</summary>
    private void BeginWaiting()
    {
        isWaiting = true;
        currentPanel.SetInputsActive(false);
        messageLabel.Key = "throbbler.msg.pleaseWait";
    }

    private void EndWaiting()
    {
        isWaiting = false;
        currentPanel.SetInputsActive(true);
    }

    private void Login(string userName, string password)
    {
        BeginWaiting();
        Open(userName, password, reply =>
        {
            if (!reply.HasErrors) OnLoginSucessful(userName, password);
            else if (reply.IsRefused && userName.Contains('@')) MirabexLogIn(userName, password);
            else EndWaiting(reply.IsRefused ? "error.invalid" : "error.refused");
        });
    }

    private static void Open(string userName, string password, Action<HxServerAuthData> onResult)
    {
        if (!Account.IsLoggedIn)
        {
            Account.Login(userName, password, onResult);
            return;
        }

        // Report the present account's achievements before leaving it.
        AchievementsAndMissionsManager.Instance.ForcePushAchievements();
        Account.ChangeAccount(userName, password, onResult);
    }

    private void OnLoginSucessful(string userName, string password)
    {
        HxDebug.Log("Login Succesfull");
        HxPrefs.Instance.SetString(HxPrefs.usernameKey, userName);
        HxPrefs.Instance.SetPassword(password);
        HxPrefs.Instance.Save();
        Finish();
    }

    /// <summary>Closes the dialogs after the log-in and loads the account.</summary>
    private void Finish()
    {
        thisDialog.ClosedByPlayerMsg();
        MenuManager.Instance.loginOrRegisterDialog.ForceClose();
        HxServerManager.Instance.LoadAccount();
    }

    private void SetDisplayName(string displayName)
    {
        PlayerData.LastNameUsed = displayName;
        if (isRegistering) LoginToNewAccount();
        else thisDialog.ClosedByPlayerMsg();
    }
}
