namespace Faceoff.GameCore.Shell;

/// <content>The steps to a new account. The first step creates it with a random password, which this machine keeps until the player has chosen one.</content>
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
            // If the service has created a new account, load it.
            if (!reply.HasErrors && reply.UserId != account) HxServerManager.Instance.LoadAccount();
            // Ignore the service's answer if the player has meanwhile reopened the dialog or gone to another step.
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

    /// <summary>Returns the account's password stored on this machine; if there is none, a random one. Each new try must send the same password.</summary>
    private string EnsurePassword()
    {
        if (HxPrefs.Instance.GetPassword() is { Length: > 0 } known) return known;
        // An account with a user name already has a password. Otherwise, store the new password now: the game may be closed before the service answers.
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

    /// <summary>Asks for the name that others see.</summary>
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
