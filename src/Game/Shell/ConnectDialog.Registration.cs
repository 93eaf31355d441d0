namespace Faceoff.GameCore.Shell;

/// <content>The steps to a new account. It exists after the first, with a password that nobody knows.</content>
public sealed partial class ConnectDialog
{
    private const int ProvisionalPasswordLength = 24;

    private bool isRegistering;

    private void Register(string userName)
    {
        BeginWaiting();
        var displayName = PlayerData.LastNameUsed is { Length: > 0 } known ? known : userName;
        Account.RegisterUserName(userName, MachineSettings.MakeUpSecret(ProvisionalPasswordLength), displayName, reply =>
        {
            EndWaiting();
            isRegistering = !reply.HasErrors;
            if (reply.HasErrors) Complain(reply.IsTaken ? "error.taken" : "error.refused");
            else StateSwitch(State.password);
        });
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
