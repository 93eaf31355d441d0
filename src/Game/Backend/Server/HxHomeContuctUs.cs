using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Opens the web page on which players can ask for help.</summary>
public sealed class HxHomeContuctUs
{
    /// <summary>Opens the help page in the browser, with the player's question and facts about the player and the machine.</summary>
    public void ContactUs(string userId, string userDisplayName, string userTextQuery)
    {
        var question = new TextCipher(MachineSettings.Instance.PassPhrase).Encrypt(new HxContuctData(userId, userDisplayName, userTextQuery).ToJson());
        Browser.OpenPage($"{WebPages.Contact}?req={Uri.EscapeDataString(question)}");
    }
}
