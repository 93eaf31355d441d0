using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Logs the player in, registers and changes the account, and loads it.</summary>
public sealed partial class UserBackendRequests : AbstractBackendRequset
{
    private static AuthenticationBackendRequests SignInRequests => BackendManager.Instance.eventHandler.authenticationRequests;

    public void DeviceAuthentication(Action<HxServerAuthData> onResult) =>
        SignInRequests.SignIn(new DeviceAuthentication(), "Device Authentication", onResult);

    public void Register(string userName, string password, string displayName, Action<HxServerAuthData> onResult) =>
        SignInRequests.SignIn(new Registration(userName, password, displayName), "Registered User", onResult);

    /// <summary>Changes the password of an account, if the old one is right.</summary>
    public void ChangePassword(string userName, string oldPass, string newPass, Action<bool> onResult) =>
        SignInRequests.Authenticate(userName, oldPass, reply =>
        {
            if (reply.HasErrors)
            {
                HxDebug.Log("Authentication Failed");
                onResult(false);
                return;
            }

            HxDebug.Log("Attempting Password Change");
            Send(Durable(AccountEvents.ChangePassword).Set("OLD_PASS", oldPass).Set("NEW_PASS", newPass), "Changed Password", onResult);
        });

    /// <summary>Stores the player's language in the account, and shows the speech bubbles in this language.</summary>
    public void ChangeLanguage(string language) => Send(new ChangeUserDetails { Language = language }, reply =>
    {
        OnResponseRecieved(reply, "Change User Account Details", null, null);
        if (reply.HasErrors || !HasFinishedLoadingPlayerData) return;
        HxServerManager.Instance.speechBubbles.LoadSpeechBubbleData(SpeechBubbleDataExtraction(new(reply.ScriptData!)));
    });

    public void ChangeDisplayName(string displayName) => Send(new ChangeUserDetails { DisplayName = displayName }, "Change Display Name", null);
}
