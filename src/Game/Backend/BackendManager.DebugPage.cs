/*
 * Draws the debug page for the account and carries out what its buttons ask for. Init in the other
 * part of the class registers OnDebugView as a page and fills the two text fields from the stored
 * credentials. The page edits these fields in place, and Register and SaveCredentials read them
 * from there. The unlock buttons change the player's data and then have playerDataRequests save
 * it.
 */
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <content>The debug page about the account.</content>
public sealed partial class BackendManager
{
    private string _username = "";
    private string _password = "";

    private void OnDebugView()
    {
        var gui = World.Current.Gui;
        if (gui.Button("Reset Player On Server (Restart App Suggested)")) ResetPlayer();
        gui.BeginRow();
        gui.Label("Username");
        _username = gui.TextField(_username);
        gui.EndRow();
        gui.BeginRow();
        gui.Label("Password");
        _password = gui.PasswordField(_password);
        gui.EndRow();
        if (gui.Button("Register")) Register();
        if (gui.Button("Save Credentials")) SaveCredentials();
        if (gui.Button("Unlock ALL Cards")) UnlockAllCards();
        if (gui.Button("Unlock ALL Characters")) UnlockAllCharacters();
    }

    private static void ResetPlayer() => OnlineServices.Instance.Accounts.Send(new NamedEvent(AccountEvents.Reset) { Durable = true }, static reply =>
    {
        if (reply.HasErrors)
        {
            HxDebug.Log("Error resetting player " + reply.Text);
            return;
        }

        HxDebug.Log("Player reset");
        // The preferences are deleted only once the service has confirmed the reset, so a failed
        // one leaves this machine's data as it was.
        HxPrefs.Instance.DeleteAll();
        World.Current.Machine.Quit();
    });

    private void Register() => eventHandler.userRequests.Register(_username, _password, _username, reply =>
    {
        HxDebug.Log(reply.HasErrors ? "Error Registering Player" : "Player Registered");
        if (!reply.HasErrors) SaveCredentials();
    });

    private void SaveCredentials()
    {
        HxPrefs.Instance.SetString(HxPrefs.usernameKey, _username);
        HxPrefs.Instance.SetPassword(_password);
        HxPrefs.Instance.Save();
    }

    private void UnlockAllCards()
    {
        for (var card = (CardType)0; card < CardType.MAX; card++) PlayerData.unlockCardsManager.AddUnlockedCard(card);
        eventHandler.playerDataRequests.SavePlayerData(null);
    }

    private void UnlockAllCharacters()
    {
        for (var hero = 0; hero < (int)Hero.MAX; hero++)
        {
            // The service sells each hero only once.
            if (PlayerData.boughtHeroes.Contains(hero)) continue;
            // A for loop has a single hero variable that its lambdas would share. A callback that
            // runs after the loop would read Hero.MAX from it, so each one captures its own copy.
            var bought = hero;
            HxServerManager.Instance.virtualGoods.BuyHero(hero, purchase =>
            {
                if (purchase is not null) HxServerVirtualGoods.Unlock(HxServerVirtualGoods.HeroPrefix, bought);
            });
        }

        eventHandler.playerDataRequests.SavePlayerData(null);
    }
}
