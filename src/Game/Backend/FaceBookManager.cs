namespace Faceoff.GameCore.Backend;

/// <summary>
/// The player's account at a social network, which brings a photograph. No machine that the game runs on has the network's log-in, so there it
/// says so.
/// </summary>
public sealed class FaceBookManager : HxInstance<FaceBookManager>
{
    /// <summary>Whether the network knows the player. Its log-in sets this, where there is one.</summary>
    public bool IsLoggedIn { get; internal set; }

    public void LogIn() => ModalDialogInfo.Tell("settings.connect", "settings.connect.none");

    public void LogOut()
    {
        IsLoggedIn = false;
        NotificationCenter.Post(NotificationType.FB_LoggedOut);
    }
}
