using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Takes players who need help to the page where they are answered.</summary>
public sealed class HxHomeContuctUs
{
    /// <summary>Opens the page in the browser, with the question and what is known of player and machine.</summary>
    public void ContactUs(string userId, string userDisplayName, string userTextQuery)
    {
        var question = new TextCipher(MachineSettings.Instance.PassPhrase).Encrypt(new HxContuctData(userId, userDisplayName, userTextQuery).ToJson());
        Browser.OpenPage($"{WebPages.Contact}?req={Uri.EscapeDataString(question)}");
    }
}
