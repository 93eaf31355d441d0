using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The player's name and profile picture. The picture in the middle of the row is the chosen one.</summary>
public sealed class SettingsDialogSectionUserProfile : SettingsDialogSectionBase
{
    /// <summary>The picture of a player whose stored picture doesn't exist.</summary>
    private const int FallbackIcon = 1;

    private readonly List<PlayerIcon> playerIcons = [];
    private string shownName = "";

    public UiInput displayNameInput { get; set; } = null!;

    public Template avatarPrefab { get; set; } = null!;

    /// <summary>The endless row of profile pictures.</summary>
    public UiWrapContent avatarWrapContent { get; set; } = null!;

    /// <summary>Scrolls the row of profile pictures until one is in the middle.</summary>
    public UiCenterOnChild avatarCenterOnChild { get; set; } = null!;

    /// <summary>The account button, shown while the player isn't logged in to a social network.</summary>
    public SceneObject FBButtonConnect { get; set; } = null!;

    public SceneObject FBButtonDisconnect { get; set; } = null!;

    public SceneObject accountRow { get; set; } = null!;

    /// <summary>The label of the account button.</summary>
    public UiLabel connectLabel { get; set; } = null!;

    /// <summary>Whether the player has logged in with a user name, and so can change the password.</summary>
    private static bool HasName => !FaceBookManager.HasNetwork && HxPrefs.Instance.GetString(HxPrefs.usernameKey).Length > 0;

    private static bool IsAtTable => GameController.InstanceIfAny?.pokerTable is not null;

    public void OnFBButtonConnect()
    {
        if (FaceBookManager.HasNetwork) FaceBookManager.Instance.LogIn();
        else if (HasName) MenuManager.Instance.connectDialog.ShowPasswordChange();
        else MenuManager.Instance.loginOrRegisterDialog.OfferAccount();
    }

    public void OnFBButtonDisconnect() => FaceBookManager.Instance.LogOut();

    public override void OnCreate(SettingsDialog settings)
    {
        base.OnCreate(settings);
        for (var index = 0; index < IconsManager.Instance.Count; index++)
        {
            var icon = avatarPrefab.Clone(avatarWrapContent.Object).Require<PlayerIcon>();
            icon.Object.Name = "playerIcon" + index.ToString(GameCulture.Numbers);
            icon.Initialise(index);
            playerIcons.Add(icon);
        }

        settings.Hear(NotificationType.FB_DownloadedProfilePicture, ShowPhotograph);
        settings.Hear(NotificationType.FB_LoggedOut, ShowPhotograph);
        // After a log-in, the settings reappear before the account is loaded. Update the profile once it is loaded.
        settings.Hear(NotificationType.RefreshPlayerData, _ => ShowPlayer());
    }

    public override void OnEnable()
    {
        ShowPlayer();
        connectLabel.Key = HasName ? "settings.password" : "settings.connect";
        // At a table, this row can only connect the account to a social network: hide it if there is none.
        accountRow.IsActive = FaceBookManager.HasNetwork || !IsAtTable;
    }

    public override void OnUpdate()
    {
        var isConnected = FaceBookManager.IsLoggedIn;
        (FBButtonConnect.IsActive, FBButtonDisconnect.IsActive) = (!isConnected, isConnected);
    }

    public override void OnDisable()
    {
        var name = displayNameInput.Text.Trim();
        if (name.Length > 0 && name != shownName)
        {
            PlayerData.LastNameUsed = displayNameInput.Text = shownName = name;
            if (IsAtTable) NotificationBanner.Say("settings.name.atTable");
        }

        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
    }

    private void ShowPlayer()
    {
        displayNameInput.Text = shownName = PlayerData.LastNameUsed;
        // Remove the callback for a frame. Otherwise, the picture that is in the middle when the row appears could become the player's picture.
        avatarCenterOnChild.Centered = null;
        MyTween.WaitForAFrame(settings, () =>
        {
            if (PlayerData.IconIndex < 0 || PlayerData.IconIndex >= playerIcons.Count) PlayerData.IconIndex = FallbackIcon;
            avatarCenterOnChild.CenterOn(playerIcons[PlayerData.IconIndex].Object);
            avatarCenterOnChild.Centered = static centred => centred.Require<PlayerIcon>().OnClick();
        });
    }

    /// <summary>Updates the first profile picture: the player's photograph, if there is one.</summary>
    private void ShowPhotograph(Notification note) => playerIcons[0].Initialise(0);
}
