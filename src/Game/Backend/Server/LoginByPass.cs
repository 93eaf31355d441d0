namespace Faceoff.GameCore.Backend;

/// <summary>Registers developers without the dialogs, or logs them in if they have an account already.</summary>
public static class LoginByPass
{
    public static bool IsBypass => false;

    public static void Bypass(string username, string password, string displayName)
    {
        var server = HxServerManager.Instance;
        server.loginAndRegistrationHandler.RegisterUserName(username, password, displayName, reply =>
        {
            if (reply.HasErrors)
            {
                HxDebug.LogErrorSF("Registration Failed for username: {0}, AutoLogin", username);
                HxPrefs.Instance.SetString(HxPrefs.usernameKey, username);
                HxPrefs.Instance.SetPassword(password);
            }

            server.AutoLogIn();
        });
    }
}
