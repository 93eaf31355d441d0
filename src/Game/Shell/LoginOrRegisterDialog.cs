using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// Asks a player whose stored account does not work how to go on; and, in the settings, who wants to find the account again on other machines.
/// </summary>
public sealed class LoginOrRegisterDialog : Component
{
    /// <summary>For whom no account is open.</summary>
    public SceneObject refusedButtons { get; set; } = null!;

    /// <summary>For whoever plays already.</summary>
    public SceneObject offeredButtons { get; set; } = null!;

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

    protected override void OnCreate() => LanguageManager.SetLanguageFromSystemLangauge(changeLanguageOnServer: false);

    private void Show(bool hasAccount)
    {
        (titleLabel.Key, textLabel.Key) = hasAccount ? ("settings.connect", "loginOrRegister.offer") : ("loginOrRegister.title", "loginOrRegister.text");
        offeredButtons.IsActive = closeButton.IsActive = hasAccount;
        refusedButtons.IsActive = !hasAccount;
        thisDialog.Show();
    }

    private static void ShowConnectionDialog(ConnectDialog.State state)
    {
        ConnectDialog.startAtState = state;
        ConnectDialog.Show();
    }
}
