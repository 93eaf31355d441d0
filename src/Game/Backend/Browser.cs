using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>Opens web pages in the player's browser.</summary>
public static class Browser
{
    /// <summary>Opens one of the service's own pages.</summary>
    public static void OpenPage(string page) => Open(WebPages.At(OnlineServices.Instance.Address, page).AbsoluteUri);

    /// <summary>Opens an address in the browser. Without a browser, copies it to the clipboard, and tells the player.</summary>
    public static void Open(string address)
    {
        var machine = World.Current.Machine;
        if (machine.OpenUrl(address)) return;
        machine.Clipboard = address;
        ModalDialogInfo.Tell("browser.none.title", "browser.none.text");
    }
}
