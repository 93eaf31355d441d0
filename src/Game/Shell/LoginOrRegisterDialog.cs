using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The dialog for a player whose log-in was refused. Opened from the settings, the dialog lets the player choose a user name and a password, to use the
/// account on other machines.
/// </summary>
public sealed class LoginOrRegisterDialog : Component
{
    private bool hasAccount;

    /// <summary>The buttons for a player whose log-in was refused.</summary>
    public SceneObject refusedButtons { get; set; } = null!;

    /// <summary>The buttons for a player whose account has no user name.</summary>
    public SceneObject offeredButtons { get; set; } = null!;

    /// <summary>The buttons for a player whose account has a user name, but who isn't logged in by password.</summary>
    public SceneObject namedButtons { get; set; } = null!;

    public SceneObject closeButton { get; set; } = null!;

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    public Dialog thisDialog { get; set; } = null!;

    private static ConnectDialog ConnectDialog => MenuManager.Instance.connectDialog;

    public void Show() => Show(hasAccount: false);

    /// <summary>Opened from the settings: offers a user name for the present account, or the log-in to another one.</summary>
    public void OfferAccount() => Show(hasAccount: true);

    public void ForceClose() => thisDialog.Close();

    public void OnLoginButtonMsg() => ShowConnectionDialog(ConnectDialog.State.login);

    public void OnGuestButtonMsg()
    {
        ForceClose();
        HxServerManager.Instance.PlayAsGuest();
    }

    public void OnRegisterDialog() => ShowConnectionDialog(ConnectDialog.State.username);

    protected override void OnCreate()
    {
        LanguageManager.SetLanguageFromSystemLangauge(changeLanguageOnServer: false);
        // The log-in dialog, which covers this one, may change the account: then update the texts.
        this.Hear(NotificationType.RefreshPlayerData, _ => Describe());
    }

    private void Show(bool hasAccount)
    {
        this.hasAccount = hasAccount;
        Describe();
        thisDialog.Show();
    }

    private void Describe()
    {
        // Without a stored password, as after a log-out, the player is a guest, even if the account has a user name.
        var isGuest = hasAccount && HxPrefs.Instance.GetPassword().Length == 0;
        var name = isGuest ? BackendManager.Instance.eventHandler.userRequests.UserName : "";
        titleLabel.Key = hasAccount ? "settings.connect" : "loginOrRegister.title";
        textLabel.Key = !hasAccount ? "loginOrRegister.text"
            : name.Length > 0 ? World.Localisation.Format("loginOrRegister.offer.named", Markup.Escape(name))
            : OnlineServices.Instance.Address.IsLoopback ? "loginOrRegister.offer.home"
            : "loginOrRegister.offer";
        closeButton.IsActive = hasAccount;
        refusedButtons.IsActive = !hasAccount;
        offeredButtons.IsActive = hasAccount && name.Length == 0;
        namedButtons.IsActive = name.Length > 0;
    }

    private static void ShowConnectionDialog(ConnectDialog.State state)
    {
        ConnectDialog.startAtState = state;
        ConnectDialog.Show();
    }
}
