using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Who the player is for the others: the name and the picture. The picture in the middle of the row is the player's.</summary>
public sealed class SettingsDialogSectionUserProfile : SettingsDialogSectionBase
{
    /// <summary>The picture of whoever has none that there is.</summary>
    private const int FallbackIcon = 1;

    private readonly List<PlayerIcon> playerIcons = [];
    private string shownName = "";

    public UiInput displayNameInput { get; set; } = null!;

    public Template avatarPrefab { get; set; } = null!;

    /// <summary>The row that the pictures stand in, which has no end.</summary>
    public UiWrapContent avatarWrapContent { get; set; } = null!;

    /// <summary>Has the row rest with one of them in the middle.</summary>
    public UiCenterOnChild avatarCenterOnChild { get; set; } = null!;

    /// <summary>Shown while no social network knows the player.</summary>
    public SceneObject FBButtonConnect { get; set; } = null!;

    public SceneObject FBButtonDisconnect { get; set; } = null!;

    public SceneObject accountRow { get; set; } = null!;

    /// <summary>Says what <see cref="FBButtonConnect"/> does.</summary>
    public UiLabel connectLabel { get; set; } = null!;

    /// <summary>Whoever has logged in with a name needs no other, but perhaps a new password.</summary>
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
        // After a log-in the settings are back before the account is.
        settings.Hear(NotificationType.RefreshPlayerData, _ => ShowPlayer());
    }

    public override void OnEnable()
    {
        ShowPlayer();
        connectLabel.Key = HasName ? "settings.password" : "settings.connect";
        // Nobody becomes somebody else in the middle of a hand.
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
        // The row comes to rest by itself when it first shows, which is nobody's choice.
        avatarCenterOnChild.Centered = null;
        MyTween.WaitForAFrame(settings, () =>
        {
            if (PlayerData.IconIndex < 0 || PlayerData.IconIndex >= playerIcons.Count) PlayerData.IconIndex = FallbackIcon;
            avatarCenterOnChild.CenterOn(playerIcons[PlayerData.IconIndex].Object);
            avatarCenterOnChild.Centered = static centred => centred.Require<PlayerIcon>().OnClick();
        });
    }

    /// <summary>The first picture gives way to the player's photograph.</summary>
    private void ShowPhotograph(Notification note) => playerIcons[0].Initialise(0);
}
