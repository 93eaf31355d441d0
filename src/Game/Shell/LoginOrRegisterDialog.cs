using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Asks a player whose stored account does not work how to go on.</summary>
public sealed class LoginOrRegisterDialog : Component
{
    /// <summary>The way to a new account, which this dialog does not offer.</summary>
    public UiButton registerButton { get; set; } = null!;

    public Dialog thisDialog { get; set; } = null!;

    private static ConnectDialog ConnectDialog => MenuManager.Instance.connectDialog;

    public void Show() => thisDialog.Show();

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
        registerButton.Object.IsActive = false;
    }

    private static void ShowConnectionDialog(ConnectDialog.State state)
    {
        ConnectDialog.startAtState = state;
        ConnectDialog.Show();
    }
}
