namespace Faceoff.GameCore.Backend;

/// <summary>Logs the player in, and registers and changes accounts.</summary>
public sealed class HxServerLoginAndRegistrationHandler
{
    private bool hasLoggedIn;
    private bool isLoggingIn;

    /// <summary>The log-in that was requested last while another one was running. It starts only if the running one fails.</summary>
    private Action? nextLogIn;

    /// <summary>Whether the player is logged in. A session that the service has ended no longer counts.</summary>
    public bool IsLoggedIn => hasLoggedIn && OnlineServices.Instance.Accounts.SessionToken.Length > 0;

    private static BackendManagerEventHandler Requests => BackendManager.Instance.eventHandler;

    /// <summary>Opens the account that belongs to this device.</summary>
    public void DeviceAuthentication(Action<HxServerAuthData> onResult)
    {
        if (BeginsLogIn(() => DeviceAuthentication(onResult))) Requests.userRequests.DeviceAuthentication(reply => EndLogIn(reply, onResult));
    }

    public void Login(string username, string password, Action<HxServerAuthData>? onResult)
    {
        if (BeginsLogIn(() => Login(username, password, onResult)))
            Requests.authenticationRequests.Authenticate(username, password, reply => EndLogIn(reply, onResult));
    }

    /// <summary>Logs in to another account. If the service refuses, the present account stays open.</summary>
    public void ChangeAccount(string username, string password, Action<HxServerAuthData> onResult)
    {
        if (isLoggingIn) return;
        isLoggingIn = true;
        Requests.authenticationRequests.Authenticate(username, password, reply =>
        {
            isLoggingIn = false;
            if (reply.HasErrors) onResult(reply);
            else EndLogIn(reply, onResult);
        });
    }

    /// <summary>Gives the player's account a name and a password, which this machine keeps.</summary>
    public void RegisterUserName(string username, string password, string displayName, Action<HxServerAuthData> onResult)
    {
        HxDebug.LogSF("Username {0} is available, attemping to register...", username);
        Requests.userRequests.Register(username, password, displayName, reply =>
        {
            if (!reply.HasErrors)
            {
                HxPrefs.Instance.SetString(HxPrefs.usernameKey, username);
                HxPrefs.Instance.SetPassword(password);
                PlayerData.UserID = reply.UserId;
                HxPrefs.Instance.Save();
            }

            onResult(reply);
        });
    }

    /// <summary>Always reports that the name is free: only the registration itself can check it.</summary>
    public void CheckIfUserIsAvailable(string _, Action<bool> onResult) => onResult(true);

    public void ChangePassword(string oldPassword, string newPassword, Action<bool> onResult)
    {
        var username = HxPrefs.Instance.GetString(HxPrefs.usernameKey);
        HxDebug.LogSF("Attempting to change the password of {0}", username);
        Requests.userRequests.ChangePassword(username, oldPassword, newPassword, onResult);
    }

    /// <param name="again">Starts this log-in after the running one, if that one fails.</param>
    private bool BeginsLogIn(Action again)
    {
        if (IsLoggedIn) HxDebug.LogError("Already marked as logged in... returning");
        else if (isLoggingIn) nextLogIn = again;
        else return isLoggingIn = true;
        return false;
    }

    private void EndLogIn(HxServerAuthData reply, Action<HxServerAuthData>? onResult)
    {
        isLoggingIn = false;
        hasLoggedIn = !reply.HasErrors;
        // Set the player's id before the account is loaded: by this id, the game finds what this machine has stored for the account.
        if (hasLoggedIn) PlayerData.UserID = reply.UserId;
        var next = nextLogIn;
        nextLogIn = null;
        // If this log-in has failed and another one is waiting, start that one instead of reporting the failure.
        if (hasLoggedIn || next is null) onResult?.Invoke(reply);
        else next();
    }
}
