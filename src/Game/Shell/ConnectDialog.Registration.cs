namespace Faceoff.GameCore.Shell;

/// <content>The steps to a new account. It exists after the first, with a password that nobody knows.</content>
public sealed partial class ConnectDialog
{
    private readonly string provisionalPassword = MachineSettings.MakeUpSecret(24);

    private bool isRegistering;

    private void Register(string userName)
    {
        BeginWaiting();
        var account = PlayerData.UserID;
        var displayName = PlayerData.LastNameUsed is { Length: > 0 } known ? known : userName;
        Account.RegisterUserName(userName, GetPassword(), displayName, reply =>
        {
            EndWaiting();
            isRegistering = !reply.HasErrors;
            if (reply.HasErrors)
            {
                Complain(reply.IsTaken ? "error.taken" : "error.refused");
                return;
            }

            // A new account was begun, and what the player sees, and may change, is still the former one.
            if (reply.UserId != account) HxServerManager.Instance.LoadAccount();
            StateSwitch(State.password);
        });
    }

    /// <summary>The account's own. By it the service knows whoever corrects the name, or asks again because the answer was lost.</summary>
    private string GetPassword()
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
