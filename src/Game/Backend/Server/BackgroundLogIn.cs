namespace Faceoff.GameCore.Backend;

/// <summary>Logs the player in without asking anything: with the stored name and password, or with the device's own account.</summary>
public sealed class BackgroundLogIn
{
    private static HxServerManager Server => HxServerManager.Instance;

    /// <summary>Logs in to the device's own account, which the first call creates, and loads it.</summary>
    public void DeviceRegistration()
    {
        var isOutdated = Server.BeginAttempt();
        Server.loginAndRegistrationHandler.DeviceAuthentication(reply =>
        {
            if (reply.HasErrors) Server.AskUnlessDisconnected(() => DeviceRegistrationFailed(isOutdated));
            else BackendManager.Instance.eventHandler.userRequests.FetchUserDetails();
        });
    }

    /// <param name="onResult">Gets true after the log-in, and false only if the service has refused the name or the password.</param>
    public void AutoLogIn(Action<bool> onResult)
    {
        var isOutdated = Server.BeginAttempt();
        var username = HxPrefs.Instance.GetString(HxPrefs.usernameKey);
        Server.loginAndRegistrationHandler.Login(username, HxPrefs.Instance.GetPassword(), reply =>
        {
            if (!reply.HasErrors)
            {
                onResult(true);
            }
            else if (reply.IsRefused)
            {
                ForgetLogIn();
                onResult(false);
            }
            else if (reply.IsBarred)
            {
                // After too many wrong passwords, the service checks none for some minutes. Offer the device's own account meanwhile.
                _ = new ModalDialogInfo(
                    "loginOrRegister.title", "loginOrRegister.barred", "button.retry", "loginOrRegister.button.guest", () => AutoLogIn(onResult),
                    Server.PlayAsGuest, showClosebutton: false, isOutdated: isOutdated);
            }
            else
            {
                Server.AskUnlessDisconnected(() => AskToTryAgain(() => AutoLogIn(onResult), isOutdated));
            }
        });
    }

    private void DeviceRegistrationFailed(Func<bool> isOutdated) => AskToTryAgain(DeviceRegistration, isOutdated);

    private static void AskToTryAgain(Action retry, Func<bool> isOutdated) => _ = new ModalDialogInfo(
        "loginOrRegister.title", "loginOrRegister.button.deviceAuth", "button.retry", "button.quit", retry,
        World.Current.Machine.Quit, isOutdated: isOutdated);

    /// <summary>Deletes the stored log-in. Settings stay, and so do chips that are still on their way to the account.</summary>
    private static void ForgetLogIn()
    {
        HxPrefs.Instance.DeleteKey(HxPrefs.passwordKey);
        HxPrefs.Instance.DeleteKey(HxPrefs.userID);
        HxPrefs.Instance.DeleteKey(HxPrefs.usernameKey);
    }
}
