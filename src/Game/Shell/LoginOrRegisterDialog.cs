using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// Asks a player whose stored account does not work how to go on; and, in the settings, who wants to find the account again on other machines.
/// </summary>
public sealed class LoginOrRegisterDialog : Component
{
    private bool hasAccount;

    /// <summary>For whom no account is open.</summary>
    public SceneObject refusedButtons { get; set; } = null!;

    /// <summary>For whoever plays already.</summary>
    public SceneObject offeredButtons { get; set; } = null!;

    /// <summary>For whoever plays in an account that has a name, and better logs in than choose another.</summary>
    public SceneObject namedButtons { get; set; } = null!;

    public SceneObject closeButton { get; set; } = null!;

    public UiLabel titleLabel { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    public Dialog thisDialog { get; set; } = null!;

    private static ConnectDialog ConnectDialog => MenuManager.Instance.connectDialog;

    public void Show() => Show(hasAccount: false);

    /// <summary>Offers a name and a password to a player who has an account without, or another account.</summary>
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
        // The account may be another one now, which was begun in the window over this one.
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
        // Whoever has logged out, or has forgotten the password, is a guest in an account that has a name.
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
