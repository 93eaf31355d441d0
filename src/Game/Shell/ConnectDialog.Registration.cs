namespace Faceoff.GameCore.Shell;

/// <content>The steps to a new account. It exists after the first, with a made-up password that this machine keeps until the player has chosen one.</content>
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
            // A new account was begun, and what the player sees, and may change, is still the former one.
            if (!reply.HasErrors && reply.UserId != account) HxServerManager.Instance.LoadAccount();
            // The player has closed the window meanwhile, and waits for another name there, or wants something else.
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
    /// The account's own password; one that has none gets a made-up one, which is kept. By it the service knows whoever corrects the name, or asks again
    /// because the answer was lost.
    /// </summary>
    private string EnsurePassword()
    {
        if (HxPrefs.Instance.GetPassword() is { Length: > 0 } known) return known;
        // The game may be closed before it hears that the account has this one now. Where there was a name before, there is another password, too.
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

    /// <summary>Whoever has one already may keep it.</summary>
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
