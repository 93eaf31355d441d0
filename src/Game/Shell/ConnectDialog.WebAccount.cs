namespace Faceoff.GameCore.Shell;

/// <content>
/// Logs in with the e-mail address and password of an account on the game's web site. The first log-in creates a game account with both. Later ones update its
/// password if that of the web account has changed.
/// </content>
public sealed partial class ConnectDialog
{
    /// <summary>Seconds to wait for the check of a web account: if the connection fails, there is no answer.</summary>
    private const float WebAccountTimeOut = 10f;

    private static HxHomeAuthenticate WebAccount => HxServerManager.Instance.hxHomeServer.authenticate;

    /// <param name="userName">The e-mail address.</param>
    /// <param name="password">What the player has typed.</param>
    public void MirabexLogIn(string userName, string password)
    {
        BeginWaiting();
        var timeOut = MyTween.Wait(this, WebAccountTimeOut, () => EndWaiting("error.refused"));
        WebAccount.AuthenticateWithMirabex(userName, password, account =>
        {
            MyTween.StopAnimation(this, timeOut);
            if (!isWaiting) return;
            if (!account.auth) EndWaiting("error.invalid");
            else Account.RegisterUserName(userName, account.oldPassword, account.displayName, _ => AlphaAutoLogin(userName, password, account.oldPassword));
        });
    }

    private void AlphaAutoLogin(string userName, string password, string oldPassword)
    {
        HxDebug.Log("Alpha Auto Login...");
        Open(userName, password, reply =>
        {
            HxDebug.LogSF("Alpha Login: {0}", !reply.HasErrors);
            if (reply.HasErrors) PossibilityPasswordChange(userName, password, oldPassword);
            else OnLoginSucessful(userName, password);
        });
    }

    /// <summary>Logs in with the password that the web account service has sent, and then replaces it by the one that the player has typed.</summary>
    private void PossibilityPasswordChange(string userName, string password, string oldPassword)
    {
        HxDebug.LogSF("Alpha Auto Login: Failed... Maybe user changed password. Trying the old one of {0}", userName);
        Open(userName, oldPassword, reply =>
        {
            if (reply.HasErrors)
            {
                HxDebug.Log("Alpha Auto Login: False");
                EndWaiting(reply.IsRefused ? "error.invalid" : "error.refused");
                return;
            }

            HxDebug.Log("Alpha Auto Login: With password change");
            HxPrefs.Instance.SetString(HxPrefs.usernameKey, userName);
            Account.ChangePassword(oldPassword, password, isChanged =>
            {
                HxDebug.LogSF("Auto Login was successful. New password: {0}", isChanged);
                if (isChanged) WebAccount.SendNewBackendPassword(userName, password);
                // If the change failed, the old password still opens the account.
                OnLoginSucessful(userName, isChanged ? password : oldPassword);
            });
        });
    }

    private void EndWaiting(string customKey)
    {
        EndWaiting();
        Complain(customKey);
    }
}
