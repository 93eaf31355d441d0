using System.Collections;
using System.Security.Cryptography;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Checks an e-mail address and a password at the web account service, and gets the account's password for the game.</summary>
public sealed class HxHomeAuthenticate
{
    private const string Right = "1";
    private const string Wrong = "2";

    private bool isAuthenticating;

    private static TextCipher Cipher => new(MachineSettings.Instance.PassPhrase);

    /// <summary>Checks an e-mail address and a password. Ignores further calls meanwhile, and doesn't answer if the web request fails.</summary>
    public void AuthenticateWithMirabex(string userEmail, string userPassword, Action<HxAuthData> onResult)
    {
        if (isAuthenticating) return;
        isAuthenticating = true;
        CoroutineRunner.RunCoroutine(Check(Request(WebPages.CheckUser, userEmail, "user_password", userPassword), onResult));
    }

    /// <summary>Sends the web account service the new password with which the game logs in to the account.</summary>
    public void SendNewBackendPassword(string userEmail, string newPassword) =>
        CoroutineRunner.RunCoroutine(HandBack(Request(WebPages.NewBackendPassword, userEmail, "user_pass", newPassword)));

    private static WebRequest Request(string page, string userEmail, string passwordKey, string password)
    {
        var encrypted = Cipher.Encrypt(TextCipher.Escape(password));
        return WebRequest.Get($"{page}?user_email={Uri.EscapeDataString(userEmail)}&{passwordKey}={Uri.EscapeDataString(encrypted)}");
    }

    private IEnumerator Check(WebRequest request, Action<HxAuthData> onResult)
    {
        while (!request.IsDone) yield return null;
        isAuthenticating = false;
        if (!HxServerManager.WebRequestHasErrors(request)) onResult(Read(request.Text));
    }

    private static IEnumerator HandBack(WebRequest request)
    {
        while (!request.IsDone) yield return null;
        if (!HxServerManager.WebRequestHasErrors(request)) HxDebug.Log("Old password should have been saved sucessfully.");
    }

    /// <summary>Reads a reply such as "1|Joe|x7Qa": the result, the display name and the encrypted password.</summary>
    private static HxAuthData Read(string reply)
    {
        var fields = reply.Replace('\n', ' ').Trim().Split('|');
        if (fields.Length != 3)
        {
            HxDebug.LogErrorSF("Mirabex Auth: Error lenght = {0}", fields.Length);
            return HxAuthData.None;
        }

        if (fields[0] == Wrong) HxDebug.LogError("Mirabex Auth: Error while authenticating with Mirabex");
        try
        {
            return new(fields[0] == Right, fields[1], Cipher.Decrypt(fields[2]));
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            HxDebug.LogError("Mirabex Auth: The service encrypts with another pass phrase");
            return HxAuthData.None;
        }
    }
}
