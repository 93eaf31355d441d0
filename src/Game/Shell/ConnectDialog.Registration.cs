namespace Faceoff.GameCore.Shell;

/// <content>The steps to a new account. The first step creates it, with a made-up password that this machine keeps until the player has chosen one.</content>
public sealed partial class ConnectDialog
{
    private readonly string provisionalPassword = MachineSettings.MakeUpSecret(24);

    private bool isRegistering;
    private int namesAskedFor;

    private void Register(string userName)
    {
        BeginWaiting();
        var (account, number) = (PlayerData.UserID, ++namesAskedFor);
        var displayName = PlayerData.LastNameUsed is { Length: > 0 } known ? known : userName;
        Account.RegisterUserName(userName, EnsurePassword(), displayName, reply =>
        {
            // The service has begun a new account, while the game still shows the former one.
            if (!reply.HasErrors && reply.UserId != account) HxServerManager.Instance.LoadAccount();
            // Ignore the answer if the player has meanwhile opened the dialog anew or gone to another step.
            if (number != namesAskedFor || currentState != State.username) return;
            EndWaiting();
            isRegistering = !reply.HasErrors;
            if (reply.HasErrors)
            {
                Complain(reply.IsTaken ? "error.taken" : "error.refused");
                return;
            }

            StateSwitch(State.password);
        });
    }

    /// <summary>
    /// Returns the account's password, or a made-up one if it has none. By the password the service recognises the player who corrects the name, or asks
    /// again because the answer was lost.
    /// </summary>
    private string EnsurePassword()
    {
        if (HxPrefs.Instance.GetPassword() is { Length: > 0 } known) return known;
        // Store the password at once: the game may be closed before the answer arrives. An account with a name already has another password.
        if (BackendManager.Instance.eventHandler.userRequests.UserName.Length == 0)
        {
            HxPrefs.Instance.SetPassword(provisionalPassword);
            HxPrefs.Instance.Save();
        }

        return provisionalPassword;
    }

    private void SetPassword(string password, string confirmationPassword)
    {
        if (password != confirmationPassword)
        {
            Complain("error.nomatch");
            return;
        }

        BeginWaiting();
        Account.ChangePassword(HxPrefs.Instance.GetPassword(), password, isChanged =>
        {
            EndWaiting();
            if (!isChanged)
            {
                Complain("error.refused");
                return;
            }

            HxPrefs.Instance.SetPassword(password);
            HxPrefs.Instance.Save();
            if (isRegistering) AskForName();
            else thisDialog.ClosedByPlayerMsg();
        });
    }

    /// <summary>Asks for the name that others see, and proposes the present one.</summary>
    private void AskForName()
    {
        StateSwitch(State.displayName);
        currentPanel.Primary.input.Text = PlayerData.LastNameUsed;
    }

    private void LoginToNewAccount()
    {
        if (Account.IsLoggedIn) Finish();
        else Login(HxPrefs.Instance.GetString(HxPrefs.usernameKey), HxPrefs.Instance.GetPassword());
    }
}
